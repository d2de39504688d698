import type { TypedNumber } from '#base/TypedNumber';
import type { TimeframeCode } from '#records/units';
import type { BreakerValues } from './BreakerValues';
import type { GridBounds, GridChoices, GridSettings } from './gridChoices';
import type { GridPlan } from './gridPlan';
import type { GridPresetSettings } from './gridPresetSettings';
import { gridRiskAt } from './gridRisk';

type Change = (shown: GridPlan) => Partial<GridChoices>;

/** What can be done in the grid builder, told by what it shows. */
export const gridActs = {
  set:
    (change: Partial<GridSettings>): Change =>
    ({ settings }) => ({ settings: { ...settings, ...change } }),

  setBrakes:
    (change: Partial<BreakerValues>): Change =>
    ({ brakes }) => ({ brakes: { ...brakes, ...change } }),

  setCount:
    (gridCount: TypedNumber): Change =>
    () => ({ gridCount }),

  /** A field that was emptied says nothing. */
  setBound:
    (which: keyof GridBounds, price: TypedNumber): Change =>
    ({ bounds }) =>
      price === null ? {} : { bounds: { ...bounds, [which]: price } },

  chooseCard:
    (card: GridPresetSettings): Change =>
    () => ({ card }),

  /** No price of the pair before says anything of this one. */
  choosePair:
    (pair: string): Change =>
    ({ settings }) => ({
      pair,
      bounds: undefined,
      earlier: undefined,
      settings: { ...settings, entryPrice: null, floor: null },
    }),

  chooseTf:
    (tf: TimeframeCode): Change =>
    ({ settings, bounds, hasOwnRange }) => ({
      settings: { ...settings, tf },
      ...(!hasOwnRange && { bounds: undefined, earlier: bounds }),
    }),

  /** Sets all that the templates differ in: count, brakes and, where the pair's moves are known, the range. */
  setRisk:
    (risk: number): Change =>
    ({ presets, brakes, knowsMoves }) => {
      const { maxDDN, dailyPctN } = gridRiskAt(presets ?? [], risk);
      return {
        risk,
        gridCount: undefined,
        brakes: { ...brakes, maxDD: maxDDN, ...(brakes.dailyLossMode === 'pct' && { dailyLossPct: dailyPctN }) },
        ...(knowsMoves && { bounds: undefined }),
      };
    },
};

/** From the first act on a form keeps the templates and the exchange that it shows, once these are known. */
export const fixGrid = (_: GridChoices, { presets, exchange, isExchangeKnown }: GridPlan): Partial<GridChoices> => ({
  ...(presets !== undefined && { presets: presets ?? [] }),
  ...(isExchangeKnown && { exchange }),
});
