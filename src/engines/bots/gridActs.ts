import type { TypedNumber } from '#base/TypedNumber';
import type { TimeframeCode } from '#records/units';
import type { BreakerValues } from './BreakerValues';
import type { GridBounds, GridChoices, GridSettings } from './gridChoices';
import type { GridPlan } from './gridPlan';
import type { GridPresetSettings } from './gridPresetSettings';
import { gridRiskAt } from './gridRisk';

type Change = (shown: GridPlan) => Partial<GridChoices>;

/** Actions of the user in the grid builder. Each gets the plan on screen and returns the choices that change. */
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

  /** Emptying a field changes nothing. */
  setBound:
    (which: keyof GridBounds, price: TypedNumber): Change =>
    ({ bounds }) =>
      price === null ? {} : { bounds: { ...bounds, [which]: price } },

  chooseCard:
    (card: GridPresetSettings): Change =>
    () => ({ card }),

  /** Prices of the former pair don't apply to the new one. */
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

  /**
   * Moves the risk slider, which sets everything that the templates differ in: number of grids, brakes and, if the
   * pair's ATR is known, the range.
   */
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

/** After the first change, a form keeps the templates and the exchange that it shows, once they are known. */
export const fixGrid = (_: GridChoices, { presets, exchange, isExchangeKnown }: GridPlan): Partial<GridChoices> => ({
  ...(presets !== undefined && { presets: presets ?? [] }),
  ...(isExchangeKnown && { exchange }),
});
