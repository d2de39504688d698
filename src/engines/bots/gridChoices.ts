import { isPositive } from '#base/isPositive';
import type { TypedNumber } from '#base/TypedNumber';
import type { Fraction, TimeframeCode } from '#records/units';
import type { BreakerValues } from './BreakerValues';
import type { GridBot } from './GridBot';
import type { GridPresetSettings } from './gridPresetSettings';

export const GRID_DIRECTIONS = ['long', 'neutral', 'short'] as const;
export type GridDirection = (typeof GRID_DIRECTIONS)[number];
export const GRID_SPACINGS = ['geometric', 'arithmetic'] as const;
export type GridSpacing = (typeof GRID_SPACINGS)[number];
export const GRID_ALLOCATIONS = ['equal', 'martingale_1.3', 'martingale_1.5', 'custom'] as const;
export type GridAllocation = (typeof GRID_ALLOCATIONS)[number];

export interface GridBounds {
  readonly low: TypedNumber;
  readonly high: TypedNumber;
}

/** What can be set of any grid bot, as it is typed. Fractions at 0 are off, and so are prices that are null. */
export interface GridSettings {
  readonly tf: TimeframeCode;
  readonly direction: GridDirection;
  readonly spacing: GridSpacing;
  readonly capital: TypedNumber;
  /** Null is none. */
  readonly leverage: TypedNumber;
  readonly allocation: GridAllocation;
  /** Of a custom allocation. */
  readonly multiplier: TypedNumber;
  readonly stopLoss: Fraction;
  readonly takeProfit: Fraction;
  readonly trailingStop: Fraction;
  readonly entryPrice: TypedNumber;
  readonly trailingUp: number;
  readonly trailingDown: number;
  readonly stopFollows: boolean;
  readonly floor: TypedNumber;
}

/** What somebody has chosen in the grid builder. What is undefined follows templates, market and exchange. */
export interface GridChoices {
  /** Whose settings these are; null for a new bot. */
  readonly source: GridBot | null;
  readonly isEdit: boolean;
  /** Undefined follows the user's preferred exchange. */
  readonly exchange: string | undefined;
  readonly pair: string;
  /** The templates that are in use since somebody has begun: later ones change nothing. */
  readonly presets: readonly GridPresetSettings[] | undefined;
  readonly card: GridPresetSettings | undefined;
  /** Where the slider stands, from 0 to 1. */
  readonly risk: number | undefined;
  /** By hand, or the source's own. */
  readonly bounds: GridBounds | undefined;
  /** Shown until the new timeframe has its own. */
  readonly earlier: GridBounds | undefined;
  readonly gridCount: TypedNumber | undefined;
  readonly settings: GridSettings;
  /** Without the capital lock, which is always worked out. */
  readonly brakes: BreakerValues;
}

export const USUAL_MULTIPLIER = 1.3;

const USUAL_SETTINGS: GridSettings = {
  tf: '60',
  direction: 'long',
  spacing: 'geometric',
  capital: 100,
  leverage: null,
  allocation: 'equal',
  multiplier: USUAL_MULTIPLIER,
  stopLoss: 0,
  takeProfit: 0,
  trailingStop: 0,
  entryPrice: null,
  trailingUp: 0,
  trailingDown: 0,
  stopFollows: false,
  floor: null,
};

export const NEW_GRID: GridChoices = {
  source: null,
  isEdit: false,
  exchange: undefined,
  pair: 'BTCUSDT',
  presets: undefined,
  card: undefined,
  risk: undefined,
  bounds: undefined,
  earlier: undefined,
  gridCount: undefined,
  settings: USUAL_SETTINGS,
  brakes: { maxDD: 15, maxDDAction: 'off', dailyLossMode: 'usd', dailyLoss: 20, dailyLossPct: 5, capLock: 0 },
};

const known = <Value extends string>(values: readonly Value[], value: string, byDefault: Value): Value =>
  values.find((it) => it === value) ?? byDefault;

const priceOrNull = (price: number | null) => (isPositive(price) ? price : null);

const settingsOf = (bot: GridBot): GridSettings => ({
  tf: bot.tf,
  direction: known(GRID_DIRECTIONS, bot.direction, 'long'),
  spacing: known(GRID_SPACINGS, bot.gridSpacingMode, 'geometric'),
  capital: USUAL_SETTINGS.capital,
  leverage: bot.leverage,
  allocation: known(GRID_ALLOCATIONS, bot.allocationMode, 'equal'),
  multiplier: bot.allocationMultiplier ?? USUAL_MULTIPLIER,
  stopLoss: bot.stopLossPct ?? 0,
  takeProfit: bot.takeProfitPct ?? 0,
  trailingStop: bot.trailingStopPct ?? 0,
  entryPrice: priceOrNull(bot.entryTriggerPrice),
  trailingUp: bot.trailingUpLevels ?? 0,
  trailingDown: bot.trailingDownLevels ?? 0,
  stopFollows: bot.trailingDownSlMode === 'follow',
  floor: priceOrNull(bot.trailingDownFloorPrice),
});

/** A new bot with the settings of another one, but for its capital and what it may lose a day. */
export const clonedGrid = (bot: GridBot): GridChoices => ({
  ...NEW_GRID,
  source: bot,
  exchange: bot.exchange,
  pair: bot.pair,
  bounds: { low: priceOrNull(bot.lowRange), high: priceOrNull(bot.highRange) },
  gridCount: bot.gridCount,
  settings: settingsOf(bot),
  brakes: {
    ...NEW_GRID.brakes,
    // A brake that does nothing may have no limit either: whoever turns it on begins with the usual one.
    maxDD: bot.maxDdPct || (bot.maxDdAction === 'off' ? NEW_GRID.brakes.maxDD : 0),
    maxDDAction: bot.maxDdAction,
    dailyLossMode: bot.dailyLossMode === 'pct' ? 'pct' : 'usd',
    dailyLossPct: bot.dailyLossPct ?? NEW_GRID.brakes.dailyLossPct,
  },
});

export function editedGrid(bot: GridBot): GridChoices {
  const { settings, brakes, ...others } = clonedGrid(bot);
  return {
    ...others,
    isEdit: true,
    settings: { ...settings, capital: bot.capital },
    brakes: { ...brakes, dailyLoss: bot.dailyLossLimit || 0 },
  };
}
