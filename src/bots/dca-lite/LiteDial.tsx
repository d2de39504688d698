/*
 * Draws one slider of the lite builder from a table of settings. The table gives each setting its
 * texts, range, step and way of writing a value, and the component looks up its entry by field
 * name. The same name is the key of the change sent through `act`, so the table's keys have to
 * match the fields of the lite choices.
 */
import { memo } from 'react';
import { forDirection } from '#core/data/bots/forDirection';
import { formatDecimals } from '#core/format/decimals';
import { formatDurationMinutes } from '#core/format/durations';
import { useTranslate } from '#i18n/useTranslate';
import { DialedField } from '#ui/DialedField';
import type { LiteAct } from './liteForm';

interface Dial {
  /** Text keys. */
  readonly label: string;
  readonly help: string;
  /** Whether short bots have a help text of their own. */
  readonly isTwoSided?: boolean;
  readonly min: number;
  readonly max: number;
  readonly step?: number;
  /**
   * Writes the current value and also both ends of the scale.
   */
  readonly write: (value: number) => string;
}

/**
 * Whole numbers go without decimals: 5 gives "5%", 2.5 gives "2.5%".
 */
const percent = (value: number) => `${formatDecimals(value, Number.isInteger(value) ? 0 : 1)}%`;
/**
 * For factors between orders, as in "×1.5". Leverage has its sign behind the number instead.
 */
const times = (value: number) => `×${formatDecimals(value, 1)}`;

/**
 * `satisfies` checks each entry against `Dial` but keeps the exact keys, from which the `of` prop
 * gets its type.
 */
const DIALS = {
  soCount: {
    label: 'dcaBuilder.soLabel',
    help: 'dcaBuilder.soCountInfo',
    isTwoSided: true,
    min: 1,
    max: 10,
    write: String,
  },
  volumeScale: {
    label: 'dcaBuilder.soMartingaleSlider',
    help: 'dcaBuilder.soMartingaleInfo',
    min: 1,
    max: 3,
    step: 0.1,
    write: times,
  },
  takeProfitPct: {
    label: 'dcaBuilder.soTakeProfitSlider',
    help: 'dcaBuilder.soTakeProfitInfo',
    isTwoSided: true,
    min: 0.5,
    max: 50,
    step: 0.5,
    write: percent,
  },
  stopLossPct: {
    label: 'dcaBuilder.hardSlLabel',
    help: 'dcaBuilder.hardSlHint',
    isTwoSided: true,
    min: 0,
    max: 90,
    write: percent,
  },
  deviationPct: {
    label: 'dcaBuilder.soDeviationSlider',
    help: 'dcaBuilder.soDeviationInfo',
    isTwoSided: true,
    min: 0.5,
    max: 50,
    step: 0.5,
    write: percent,
  },
  stepScale: {
    label: 'dcaBuilder.soStepSlider',
    help: 'dcaBuilder.soStepInfo',
    min: 1,
    max: 3,
    step: 0.1,
    write: times,
  },
  leverage: {
    label: 'dcaBuilder.leverageLabel',
    help: 'dcaBuilder.leverageHint',
    min: 1,
    max: 10,
    write: (value) => `${value}×`,
  },
  intervalMinutes: {
    label: 'dcaLite.intervalSlider',
    help: 'dcaLite.intervalInfo',
    min: 1,
    max: 240,
    write: formatDurationMinutes,
  },
} as const satisfies Readonly<Record<string, Dial>>;

interface LiteDialProps {
  readonly of: keyof typeof DIALS;
  readonly value: number;
  readonly direction: string;
  readonly act: LiteAct;
}

/** Slider for one setting of the lite builder. */
export const LiteDial = memo(({ of: field, value, direction, act }: LiteDialProps) => {
  const t = useTranslate();
  // The wider type `Dial` is needed here: entries without `step` or `isTwoSided` lack these
  // properties in their exact types, and reading them would not compile.
  const { label, help, isTwoSided, min, max, step, write }: Dial = DIALS[field];
  // A stop loss of 0 means none, so the slider says "off" in words instead of "0%". The zero has
  // to be a number for this test.
  const isOff = field === 'stopLossPct' && value === 0;
  return (
    <DialedField
      label={t(label)}
      help={t(isTwoSided ? forDirection(help, { direction }) : help)}
      value={value}
      min={min}
      max={max}
      step={step}
      ends={[write(min), write(max)]}
      onChange={(to) => act(() => ({ [field]: to }))}
    >
      {isOff ? t('dcaBuilder.hardSlOff') : write(value)}
    </DialedField>
  );
});
