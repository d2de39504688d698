/*
 * Offers one slider for any of the settings listed in HELP and writes the new value to the setting
 * of that name. The parent supplies the value, the upper limit and the step.
 */
import { gridActs } from '#engines/bots/gridActs';
import type { GridSettings } from '#engines/bots/gridChoices';
import { useTranslate } from '#i18n/useTranslate';
import type { Fraction } from '#records/units';
import { DialedField } from '#ui/DialedField';
import { percentText } from './advancedRows';
import type { GridAct } from './gridBuilderForm';

/**
 * `satisfies` checks that each key is a grid setting but keeps the exact keys, and these are the
 * names that ShareDial accepts. A further setting needs its help text here and a matching label
 * key.
 */
const HELP = {
  stopLoss: 'gridBuilder.infoStopLoss',
  takeProfit: 'gridBuilder.infoTakeProfit',
  trailingStop: 'gridBuilder.infoTrailingStop',
} satisfies Partial<Record<keyof GridSettings, string>>;

interface ShareDialProps {
  readonly name: keyof typeof HELP;
  readonly value: Fraction;
  readonly max: number;
  readonly step: number;
  readonly act: GridAct;
}

/** Slider for a percentage at which the bot ends. 0 is off. */
export function ShareDial({ name, value, max, step, act }: ShareDialProps) {
  const t = useTranslate();
  // Used for the left end of the slider and for a value of 0.
  const off = t('gridBuilder.offState');
  return (
    <DialedField
      label={t(`gridBuilder.${name}Label`)}
      help={t(HELP[name])}
      value={Number(value)}
      min={0}
      max={max}
      step={step}
      ends={[off, percentText(max)]}
      onChange={(next) => act(gridActs.set({ [name]: next }))}
    >
      {Number(value) > 0 ? percentText(value) : off}
    </DialedField>
  );
}
