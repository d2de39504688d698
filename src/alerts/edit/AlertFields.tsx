import type { TypedNumber } from '#base/TypedNumber';
import { useTranslate } from '#i18n/useTranslate';
import type { AlertDirection } from '#records/alerts';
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

/** The fields that both dialogs have. */
export function PriceField({ label, ...field }: Fielded<TypedNumber> & { readonly label?: string }) {
  const t = useTranslate();
  return <NumberField {...field} keepsUnclear off="0" unit="USDT" label={label ?? t('createAlert.targetPrice')} />;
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
  /** From where a distance counts. */
  readonly isOneSided?: boolean;
}

export function DirectionField({ isOneSided, ...field }: DirectionFieldProps) {
  const t = useTranslate();
  const [above, below] = isOneSided ? ['above', 'below'] : ['crossAbove', 'crossBelow'];
  return (
    <FieldFrame label={t('createAlert.directionLabel')} hint={!isOneSided && t('createAlert.crossAnyHint')}>
      {(control) => (
        <Segmented<AlertDirection>
          {...control}
          {...field}
          segments={[
            { value: 'above', label: t(`createAlert.${above}`) },
            { value: 'below', label: t(`createAlert.${below}`) },
            ...(isOneSided ? [] : [{ value: 'any' as const, label: t('createAlert.crossAny') }]),
          ]}
        />
      )}
    </FieldFrame>
  );
}
