import { numberOrNull } from '#base/numberOrNull';
import type { BotPreset, GridPresetConfig } from '#records/bots';
import type { Numeric, Percent } from '#records/units';

/** Settings of a template in the grid builder. Null ones are not set. */
export interface GridPresetSettings {
  readonly id: string;
  /** Name of the template in the service's records of bots. */
  readonly presetKey: string;
  readonly gridsN: number | null;
  readonly maxDDN: Percent | null;
  readonly dailyPctN: Percent | null;
  /** Distance from the price to each end of the range, in multiples of the ATR. */
  readonly atrMult: number | null;
}

/** A brake at 0 is off. */
const brakeAt = (limit: Numeric | null | undefined): Percent | null => numberOrNull(limit) || null;

export const gridPresetSettings = ({ id, config }: BotPreset<GridPresetConfig>): GridPresetSettings => ({
  id,
  presetKey: config.preset ?? id.replace(/^grid_/, ''),
  gridsN: config.grid_count ?? null,
  maxDDN: brakeAt(config.breaker?.max_dd_pct),
  dailyPctN: brakeAt(config.breaker?.daily_loss_pct),
  atrMult: numberOrNull(config.atr_mult),
});
