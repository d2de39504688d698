/*
 * Turns the templates of grid bots into cards whose figures are ready to show. Each template goes
 * through `toGridPresetCard`, which joins its settings, the look for its id and its texts. A
 * custom card takes the same path with an empty config and is put last, so the list is not empty
 * even without templates.
 */
import { numberOrNull } from '#base/numberOrNull';
import { type GridPresetSettings, gridPresetSettings } from '#engines/bots/gridPresetSettings';
import { translate } from '#i18n/catalogue';
import type { BotPreset, GridPresetConfig } from '#records/bots';
import { type PresetLook, presetLook } from './presetLook';
import { MISSING } from './writeNumber';

/** A template in the grid builder: its settings, and their texts. */
export interface GridPresetCard extends GridPresetSettings, PresetLook {
  readonly name: string;
  readonly desc: string;
  readonly range: string;
  readonly grids: string;
  readonly maxDD: string;
  readonly daily: string;
}

/**
 * A multiplier wins over `range_pct`. From 6 on the range reads as wide, from 4 to below 6 as
 * medium, and below 4 as narrow, so 5 is medium and 3.5 is narrow.
 */
function rangeText({ atr_mult, range_pct }: GridPresetConfig): string {
  const k = numberOrNull(atr_mult);
  if (k === null) return `±${range_pct}%`;
  if (k >= 6) return translate('gridBuilder.presetRangeWide', { k });
  return translate(k >= 4 ? 'gridBuilder.presetRangeMedium' : 'gridBuilder.presetRangeNarrow', { k });
}

function toGridPresetCard(preset: BotPreset<GridPresetConfig>): GridPresetCard {
  const { id, label, description, config } = preset;
  const settings = gridPresetSettings(preset);
  return {
    ...settings,
    ...presetLook(id),
    name: label,
    desc: description,
    range: rangeText(config),
    grids: String(settings.gridsN ?? MISSING),
    maxDD: String(settings.maxDDN ?? 0),
    daily: String(settings.dailyPctN ?? 0),
  };
}

/**
 * With an empty config, the range would read "±undefined%" and both limits "0", so the dashes must
 * come after the spread.
 */
const customCard = (): GridPresetCard => ({
  ...toGridPresetCard({
    id: 'custom',
    label: 'Custom',
    description: translate('gridBuilder.presetCustomDesc'),
    config: {},
  }),
  range: MISSING,
  maxDD: MISSING,
  daily: MISSING,
});

/** All cards of the grid builder: the templates, and then the card for custom settings. */
export const gridPresetCards = (presets: readonly BotPreset<GridPresetConfig>[]): readonly GridPresetCard[] => [
  ...presets.map(toGridPresetCard),
  customCard(),
];
