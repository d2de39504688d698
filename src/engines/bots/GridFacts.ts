import type { PortfolioCheck } from '#records/bots';
import type { GridMinSpec, SuggestedRange } from '#records/gridBots';
import type { Fraction } from '#records/units';
import type { Fact } from './Fact';
import type { GridPresetSettings } from './gridPresetSettings';

/** Market, exchange and account data for the grid builder. */
export interface GridFacts {
  /** Exchange where the bot will trade. A guess until the user's profile is loaded. */
  readonly exchange: string;
  readonly isExchangeKnown: boolean;
  readonly presets: Fact<readonly GridPresetSettings[]>;
  /** Suggested range for this pair, exchange and timeframe. Null also if the bot brings its own. */
  readonly range: Fact<SuggestedRange>;
  readonly least: Fact<GridMinSpec>;
  readonly portfolio: Fact<PortfolioCheck>;
  /** Current price of the pair. */
  readonly price: number | null;
  /** Price when it was first known. A range around it must not move with every tick. */
  readonly firstPrice: number | undefined;
  readonly mmr: Fraction | undefined;
  /** Balance that is not used as margin, the part of it which other bots leave free, and the smaller of the two. */
  readonly balance: number | null;
  readonly free: number | null;
  readonly available: number | null;
  /** Whether the edited bot has never been activated. */
  readonly isPending: boolean;
}
