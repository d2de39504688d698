import { positiveOrNull } from '#base/positiveOrNull';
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

/** Settings of a grid bot as typed. A fraction of 0 is off, and so is a price of null. */
export interface GridSettings {
  readonly tf: TimeframeCode;
  readonly direction: GridDirection;
  readonly spacing: GridSpacing;
  readonly capital: TypedNumber;
  /** Null for none. */
  readonly leverage: TypedNumber;
  readonly allocation: GridAllocation;
  /** For a custom allocation only. */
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

/** The user's choices in the grid builder. Undefined ones follow the templates, the market or the exchange. */
export interface GridChoices {
  /** The bot that the settings come from; null for a new one. */
  readonly source: GridBot | null;
  readonly isEdit: boolean;
  /** Undefined for the user's preferred exchange. */
  readonly exchange: string | undefined;
  readonly pair: string;
  /** Templates in use since the first change. Later answers don't replace them. */
  readonly presets: readonly GridPresetSettings[] | undefined;
  readonly card: GridPresetSettings | undefined;
  /** Position of the risk slider, from 0 to 1. */
  readonly risk: number | undefined;
  /** Typed by the user, or taken from `source`. */
  readonly bounds: GridBounds | undefined;
  /** Range of the former timeframe, shown until the new one is loaded. */
  readonly earlier: GridBounds | undefined;
  readonly gridCount: TypedNumber | undefined;
  readonly settings: GridSettings;
  /** Without the capital lock, which is always calculated. */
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
  entryPrice: positiveOrNull(bot.entryTriggerPrice),
  trailingUp: bot.trailingUpLevels ?? 0,
  trailingDown: bot.trailingDownLevels ?? 0,
  stopFollows: bot.trailingDownSlMode === 'follow',
  floor: positiveOrNull(bot.trailingDownFloorPrice),
});

/**
 * Choices for a new bot with the settings of another one, except for its capital and its daily loss limit in dollars.
 */
export const clonedGrid = (bot: GridBot): GridChoices => ({
  ...NEW_GRID,
  source: bot,
  exchange: bot.exchange,
  pair: bot.pair,
  bounds: { low: positiveOrNull(bot.lowRange), high: positiveOrNull(bot.highRange) },
  gridCount: bot.gridCount,
  settings: settingsOf(bot),
  brakes: {
    ...NEW_GRID.brakes,
    // A drawdown brake that is off may have no limit. It gets the default one, for when the user turns it on.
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
