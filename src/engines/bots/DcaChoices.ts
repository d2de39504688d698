import type { TypedNumber } from '#base/TypedNumber';
import type { SignalFilterParams } from '#records/dcaBots';
import type { Direction, Percent, TimeframeCode } from '#records/units';
import type { BreakerValues } from './BreakerValues';

export type DcaInterval = 'hourly' | 'daily' | 'weekly' | 'monthly' | 'trigger' | 'continuous';

/** Distances are told in percent, or in multiples of the ATR. */
export type SpacingMode = 'pct' | 'atr';

/** What a template sets, and what a bot that is edited or cloned brings along. Null is none. */
export interface DcaFigures {
  readonly interval: DcaInterval;
  /** Of a saved bot that buys at another pace than the intervals. */
  readonly intervalHours: number | null;
  readonly scheduleMode: string;
  /** Begins each deal so many minutes after the last one, and not at once. */
  readonly reenters: boolean;
  readonly exitMode: string;
  readonly exitValue: Percent | null;
  readonly soEnabled: boolean;
  readonly soCount: number | null;
  /** Of the first averaging order, when a buy was so large: it grows with that. Null is as much as a buy. */
  readonly soSize: { readonly usd: number; readonly perBuy: number } | null;
  readonly priceDeviationPct: Percent | null;
  readonly stepScale: number | null;
  readonly volumeScale: number | null;
  readonly takeProfitPct: Percent | null;
  readonly stopLossPct: Percent | null;
  readonly soDevInitialMode: SpacingMode;
  readonly soDevStepMode: SpacingMode;
  readonly soAtrInitialMult: number | null;
  readonly soAtrStepMult: number | null;
  readonly signalFilterParams: SignalFilterParams;
}

/** What a form begins with. */
export interface DcaCard {
  /** Null for the settings of a bot. */
  readonly id: string | null;
  /** What the service calls it in the records of bots. */
  readonly presetKey: string;
  readonly figures: DcaFigures;
}

/** What somebody has chosen in the DCA builder. What is undefined follows the templates, the market or the exchange. */
export interface DcaChoices {
  readonly use: 'new' | 'clone' | 'paper' | 'edit';
  readonly exchange: string | undefined;
  readonly pair: string;
  readonly direction: Direction;
  readonly card: DcaCard | undefined;
  /** What differs from the card. */
  readonly own: Partial<DcaFigures>;
  /** Margin of a buy. */
  readonly amount: TypedNumber | undefined;
  readonly leverage: number | null;
  /** "09:00"; empty for any time. */
  readonly buyTime: string;
  readonly firstBuyMode: 'scheduled' | 'instant';
  readonly reentryMinutes: number;
  readonly cycles: boolean;
  readonly maxDealHours: number | null;
  readonly buySizeMode: string;
  readonly dynamicMultiplier: number | null;
  readonly brakes: Partial<BreakerValues>;
  readonly filtersOn: boolean;
  /** The ticked ones, whether or not filters are on at all. */
  readonly filters: readonly string[];
  readonly filterTf: TimeframeCode;
  readonly combineLogic: string;
  /** The side that a filter looks at, by its id. Without one it follows the direction. */
  readonly sides: { readonly [filter: string]: string | undefined };
  readonly paperEquity: number;
}
