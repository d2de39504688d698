import type { PortfolioCheck } from '#records/bots';
import type { Fraction } from '#records/units';
import type { DcaPresetSettings } from './dcaPresetSettings';
import type { Fact } from './Fact';

/** What the service says about what has been chosen. */
export interface DcaFacts {
  /** Where the user trades, until the form has an exchange of its own; undefined as long as that may change. */
  readonly exchange: string | undefined;
  readonly presets: Fact<readonly DcaPresetSettings[]>;
  readonly price: Fact<number>;
  readonly mmr: Fact<Fraction>;
  /** How far the price usually moves, and what it was then. */
  readonly atr: Fact<{ readonly atr: number; readonly current: number }>;
  readonly minBuy: Fact<number>;
  /** Of the account that bots trade on. */
  readonly balance: Fact<number>;
  /** What the other bots there leave. */
  readonly free: Fact<number>;
  readonly portfolio: Fact<PortfolioCheck>;
}
