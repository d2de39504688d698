/*
 * Translates a template from the service's records into the flat settings that the DCA builder
 * reads. The interval text is split into a clock or a trigger, and the trend rules are reduced to
 * two flags, while the other figures are carried over one by one.
 */
import { numberOrNull } from '#base/numberOrNull';
import { positiveOrNull } from '#base/positiveOrNull';
import type { BotPreset, DcaPresetConfig } from '#records/bots';
import type { Percent } from '#records/units';

/** Settings of a template in the DCA builder. Null ones are not set. */
export interface DcaPresetSettings {
  readonly id: string;
  /** Name of the template in the service's records of bots. */
  readonly presetKey: string;
  readonly intervalCanon: 'hourly' | 'daily' | 'weekly' | 'monthly' | 'trigger' | null;
  /** Market signal that it waits for. */
  readonly triggerCanon: string | null;
  readonly amountN: number | null;
  readonly trendEnabledN: boolean | null;
  /**
   * This flag and the next follow from the rule names alone, so they can be true while
   * `trendEnabledN` is false.
   */
  readonly trendEmaN: boolean;
  readonly trendRsiN: boolean;
  readonly soEnabledN: boolean;
  readonly soCountN: number | null;
  readonly soSizeUsdN: number | null;
  readonly priceDeviationPctN: Percent | null;
  readonly stepScaleN: number | null;
  readonly volumeScaleN: number | null;
  readonly takeProfitPctN: Percent | null;
  readonly stopLossPctN: Percent | null;
}

const CLOCKS = ['hourly', 'daily', 'weekly', 'monthly'] as const;

/** Reads a template's interval, which is a time or a trigger: "weekly", "rsi_below_30". */
export function parseDcaPresetInterval(text = '') {
  // Lower-casing comes first because all later comparisons use lower-case names; "RSI_below_30"
  // yields the trigger "rsi_below_30".
  const name = text.toLowerCase();
  const isTrigger = name.startsWith('rsi') || name.startsWith('dip') || name.includes('trigger');
  if (isTrigger) return { interval: 'trigger', trigger: name } as const;
  // Clock names have to match in full, so an unknown one such as "biweekly" falls back to daily.
  return { interval: CLOCKS.find((clock) => clock === name) ?? 'daily', trigger: null } as const;
}

export function dcaPresetSettings({ id, config }: BotPreset<DcaPresetConfig>): DcaPresetSettings {
  const { interval, trigger } = parseDcaPresetInterval(config.interval);
  const rules = (config.trend_filter_rules ?? []).map((rule) => rule.toLowerCase());
  const amount = numberOrNull(config.amount_per_buy);
  // An id of "dca_balanced" gives the key "balanced" if the config names no preset. An explicit
  // `trend_filter_enabled` of false wins over listed rules; only without that field does a
  // non-empty list switch the filter on.
  return {
    id,
    presetKey: config.preset ?? id.replace(/^dca_/, ''),
    intervalCanon: interval,
    triggerCanon: trigger,
    amountN: positiveOrNull(amount),
    trendEnabledN: config.trend_filter_enabled ?? rules.length > 0,
    trendEmaN: rules.some((rule) => rule.includes('ema') || rule === 'ma_position'),
    trendRsiN: rules.some((rule) => rule.includes('rsi')),
    soEnabledN: config.so_enabled ?? false,
    soCountN: config.so_count ?? null,
    soSizeUsdN: numberOrNull(config.so_size_usd),
    priceDeviationPctN: numberOrNull(config.price_deviation_pct),
    stepScaleN: numberOrNull(config.step_scale),
    volumeScaleN: numberOrNull(config.volume_scale),
    takeProfitPctN: numberOrNull(config.take_profit_pct),
    stopLossPctN: numberOrNull(config.stop_loss_pct),
  };
}
