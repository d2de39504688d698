import type { PortfolioCheck } from '#records/bots';
import type { Fraction } from '#records/units';
import type { DcaPresetSettings } from './dcaPresetSettings';
import type { Fact } from './Fact';

/** Data from the service for the DCA builder, about the chosen pair and exchange. */
export interface DcaFacts {
  /** Exchange where the user trades, for a form without a choice of its own. Undefined as long as it may change. */
  readonly exchange: string | undefined;
  readonly presets: Fact<readonly DcaPresetSettings[]>;
  readonly price: Fact<number>;
  readonly mmr: Fact<Fraction>;
  /** ATR of the pair, and the price at that time. */
  readonly atr: Fact<{ readonly atr: number; readonly current: number }>;
  readonly minBuy: Fact<number>;
  /** Balance of the account that bots trade on. */
  readonly balance: Fact<number>;
  /** The part of that balance which other bots leave free. */
  readonly free: Fact<number>;
  readonly portfolio: Fact<PortfolioCheck>;
}
