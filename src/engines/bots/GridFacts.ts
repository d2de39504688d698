import type { PortfolioCheck } from '#records/bots';
import type { GridMinSpec, SuggestedRange } from '#records/gridBots';
import type { Fraction } from '#records/units';
import type { Fact } from './Fact';
import type { GridPresetSettings } from './gridPresetSettings';

/** What the grid builder knows of market, exchange and account. */
export interface GridFacts {
  /** Where the bot will trade; a guess until the user's profile has said so. */
  readonly exchange: string;
  readonly isExchangeKnown: boolean;
  readonly presets: Fact<readonly GridPresetSettings[]>;
  /** Of this pair, exchange and timeframe; null too when nobody needs one. */
  readonly range: Fact<SuggestedRange>;
  readonly least: Fact<GridMinSpec>;
  readonly portfolio: Fact<PortfolioCheck>;
  /** What the pair costs now. */
  readonly price: number | null;
  /** What it cost when that was first known. A range around it must not follow every tick. */
  readonly firstPrice: number | undefined;
  readonly mmr: Fraction | undefined;
  /** What the exchange has not bound, what other bots leave of it, and the smaller of the two. */
  readonly balance: number | null;
  readonly free: number | null;
  readonly available: number | null;
  /** Whether the bot that is edited has never been activated. */
  readonly isPending: boolean;
}
