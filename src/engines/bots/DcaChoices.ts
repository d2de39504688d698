import type { TypedNumber } from '#base/TypedNumber';
import type { SignalFilterParams } from '#records/dcaBots';
import type { Direction, Percent, TimeframeCode } from '#records/units';
import type { BreakerValues } from './BreakerValues';
import type { DcaBot } from './DcaBot';

export type DcaInterval = 'hourly' | 'daily' | 'weekly' | 'monthly' | 'trigger' | 'continuous';

/** Unit of distances: percent, or multiples of the ATR. */
export type SpacingMode = 'pct' | 'atr';

/** Settings that a template has, and that an edited or cloned bot brings along. Null is none. */
export interface DcaFigures {
  readonly interval: DcaInterval;
  /** Hours between the buys of a saved bot, which may match none of the intervals. */
  readonly intervalHours: number | null;
  readonly scheduleMode: string;
  /** Whether a new deal starts some minutes after the last one instead of at once. */
  readonly reenters: boolean;
  readonly exitMode: string;
  readonly exitValue: Percent | null;
  readonly soEnabled: boolean;
  readonly soCount: number | null;
  /**
   * Size of the first averaging order, and the size of a buy that it was set for: both grow together. Null if it equals
   * a buy.
   */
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

/** Settings that a form starts with: those of a template or of a bot. */
export interface DcaCard {
  /** Null for the settings of a bot, and while templates are loading. */
  readonly id: string | null;
  /** Name of the template in the service's records of bots. */
  readonly presetKey: string;
  readonly figures: DcaFigures;
}

/** The user's choices in the DCA builder. Undefined ones follow the templates, the market or the exchange. */
export interface DcaChoices {
  readonly use: 'new' | 'clone' | 'paper' | 'edit';
  /** The edited bot as it was opened. */
  readonly edited: DcaBot | undefined;
  readonly exchange: string | undefined;
  readonly pair: string;
  readonly direction: Direction;
  readonly card: DcaCard | undefined;
  /** Settings that replace those of the card. */
  readonly own: Partial<DcaFigures>;
  /** Margin of a buy. */
  readonly amount: TypedNumber | undefined;
  readonly leverage: number | null;
  /** Time of day in UTC: "09:00". Empty for any time. */
  readonly buyTime: string;
  readonly firstBuyMode: 'scheduled' | 'instant';
  readonly reentryMinutes: number;
  readonly cycles: boolean;
  readonly maxDealHours: number | null;
  readonly buySizeMode: string;
  readonly dynamicMultiplier: number | null;
  readonly brakes: Partial<BreakerValues>;
  readonly filtersOn: boolean;
  /** Ticked filters, even while `filtersOn` is false. */
  readonly filters: readonly string[];
  readonly filterTf: TimeframeCode;
  readonly combineLogic: string;
  /** Chosen side of each filter, by filter id. A filter without one follows the bot's direction. */
  readonly sides: { readonly [filter: string]: string | undefined };
  readonly paperEquity: number;
}
