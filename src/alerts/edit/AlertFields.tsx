import type { TypedNumber } from '#base/TypedNumber';
import { handyStep } from '#engines/orders/handyStep';
import { isFarOff } from '#engines/orders/isFarOff';
import { whyUnclear } from '#engines/orders/isUnclearPrice';
import { useTranslate } from '#i18n/useTranslate';
import type { AlertDirection } from '#records/alerts';
import { toDecimalText } from '#records/units';
import { Field } from '#ui/Field';
import { FieldFrame } from '#ui/FieldFrame';
import { NumberField } from '#ui/NumberField';
import { Segmented } from '#ui/Segmented';
import { MOST_PERCENT } from './newAlert';

interface Fielded<Value> {
  readonly value: Value;
  readonly onChange: (value: Value) => void;
  readonly disabled: boolean;
}

interface PriceFieldProps extends Fielded<TypedNumber> {
  readonly label?: string;
  /** Market price once a typed price was refused for being far off; otherwise 0. */
  readonly market: number;
  /** Market price, if it is known. */
  readonly near: number | null;
}

/** Price field of the dialogs for new and existing alerts. The other fields here are shared too. */
export function PriceField({ label, market, near, ...field }: PriceFieldProps) {
  const t = useTranslate();
  const { value } = field;
  const why = typeof value === 'number' && isFarOff(value, market) ? whyUnclear(toDecimalText(value), market) : null;
  return (
    <NumberField
      {...field}
      keepsUnclear
      near={near ?? 0}
      step={handyStep(value)}
      off="0"
      unit="USDT"
      label={label ?? t('createAlert.targetPrice')}
      error={why && t(why.key, why.values)}
    />
  );
}

export function PercentField(field: Fielded<TypedNumber>) {
  const t = useTranslate();
  return (
    <NumberField
      {...field}
      keepsUnclear
      off="1.5"
      unit="%"
      max={MOST_PERCENT}
      step={0.01}
      label={t('createAlert.proximityPct')}
    />
  );
}

export function KeywordsField({ onChange, hint, ...field }: Fielded<string> & { readonly hint?: string | undefined }) {
  const t = useTranslate();
  return (
    <Field
      {...field}
      label={t('createAlert.keywordsLabel')}
      hint={hint}
      placeholder="btc, halving, etf"
      onChange={({ target }) => onChange(target.value)}
    />
  );
}

interface DirectionFieldProps extends Fielded<AlertDirection> {
  /**
   * Whether the direction is the side of the target on which a price counts as near, instead of the way in which it
   * crosses the target.
   */
  readonly isSide: boolean;
}

export function DirectionField({ isSide, ...field }: DirectionFieldProps) {
  const t = useTranslate();
  const [above, below, any] = isSide ? ['above', 'below', 'around'] : ['crossAbove', 'crossBelow', 'crossAny'];
  return (
    <FieldFrame label={t('createAlert.directionLabel')} hint={!isSide && t('createAlert.crossAnyHint')}>
      {(control) => (
        <Segmented<AlertDirection>
          {...control}
          {...field}
          segments={[
            { value: 'above', label: t(`createAlert.${above}`) },
            { value: 'below', label: t(`createAlert.${below}`) },
            { value: 'any', label: t(`createAlert.${any}`) },
          ]}
        />
      )}
    </FieldFrame>
  );
}
