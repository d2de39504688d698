/*
 * Builds the cards from which a user picks a template in the DCA builder. Each card joins the
 * settings that the builder applies, the look that belongs to the template's id, and texts made
 * from its config. The custom card takes the same path with an almost empty config, and then
 * replaces the texts that would claim a choice.
 */
import { numberOrNull } from '#base/numberOrNull';
import { type DcaPresetSettings, dcaPresetSettings } from '#engines/bots/dcaPresetSettings';
import { translate } from '#i18n/catalogue';
import type { BotPreset, DcaPresetConfig } from '#records/bots';
import { type PresetLook, presetLook } from './presetLook';
import { MISSING } from './writeNumber';

/** A template in the DCA builder: its settings, and their texts. */
export interface DcaPresetCard extends DcaPresetSettings, PresetLook {
  readonly name: string;
  readonly desc: string;
  readonly amount: string;
  readonly interval: string;
  readonly trendFilter: string;
  readonly maxDD: string;
}

/**
 * Intervals outside this table are shown under the name they came with.
 */
const INTERVALS = new Map([
  ['daily', 'Daily'],
  ['weekly', 'Weekly'],
  ['rsi_below_30', 'On-trigger (RSI<30)'],
]);

/** When a template buys, worded the same in every language. */
export const dcaTriggerLabel = (interval: string): string => INTERVALS.get(interval) ?? interval;

/**
 * Rules with fixed thresholds read the same in every language, and two are translated. An unknown
 * rule keeps its own name, so a new one still appears on the card.
 */
function ruleLabel(rule: string): string {
  switch (rule) {
    case 'ema50_gt_ema200':
      return 'EMA50 > EMA200';
    case 'rsi_below_70':
      return 'RSI < 70';
    case 'rsi_above_40':
      return 'RSI > 40';
    case 'rsi_signal':
      return translate('dcaBuilder.presetRuleRsi');
    case 'ma_position':
      return translate('dcaBuilder.presetRuleEma');
    default:
      return rule;
  }
}

/** Market conditions under which a template buys. */
export function trendFilterLabel({ config }: Pick<BotPreset<DcaPresetConfig>, 'config'>): string {
  if (!config.trend_filter_enabled) return translate('dcaBuilder.presetNoFilter');
  // Uses || because an empty list joins to an empty text, which ?? would let through. Two rules
  // read like "EMA50 > EMA200 + RSI < 70".
  return config.trend_filter_rules?.map(ruleLabel).join(' + ') || 'Off';
}

function toDcaPresetCard(preset: BotPreset<DcaPresetConfig>): DcaPresetCard {
  const { id, label, description, config } = preset;
  // The two spreads come first, so the texts below them win if a name occurs twice. An amount that
  // is not a number is written as "$0".
  return {
    ...dcaPresetSettings(preset),
    ...presetLook(id),
    name: label,
    desc: description,
    amount: `$${numberOrNull(config.amount_per_buy) ?? 0}`,
    interval: dcaTriggerLabel(config.interval ?? ''),
    trendFilter: trendFilterLabel(preset),
    maxDD: MISSING,
  };
}

/**
 * A function and not a constant, so that its description is translated anew on each call. Without
 * the overrides, the empty config would read as "$0" with no filter, as if that had been set.
 */
const customCard = (): DcaPresetCard => ({
  ...toDcaPresetCard({
    id: 'custom-dca',
    label: 'Custom',
    description: translate('dcaBuilder.presetCustomDesc'),
    config: { preset: 'custom' },
  }),
  amount: MISSING,
  interval: MISSING,
  trendFilter: MISSING,
  intervalCanon: null,
  trendEnabledN: null,
});

/** All cards of the DCA builder: the templates, and then the card for custom settings. */
export const dcaPresetCards = (presets: readonly BotPreset<DcaPresetConfig>[]): readonly DcaPresetCard[] => [
  ...presets.map(toDcaPresetCard),
  customCard(),
];
