/*
 * Describes the data that the parts of a bot's page share, with one shape per kind of bot. The
 * lists run in opposite orders, and readers rely on it: the grid curve reverses its trades, while
 * the DCA curve adds up its fills as they come.
 */
import type { BotResult } from '#core/data/bots/useBotResults';
import type { DcaBot } from '#engines/bots/DcaBot';
import type { GridBot } from '#engines/bots/GridBot';
import type { BotEvent } from '#records/bots';
import type { DcaFill } from '#records/dcaBots';
import type { Fraction } from '#records/units';
import type { GridFill } from './gridFills';

interface Shared {
  /** Newest first. */
  readonly events: readonly BotEvent[];
  /**
   * `isOld` on it marks the whole page as outdated, and its `price` feeds the DCA chart.
   */
  readonly result: BotResult;
  /** Maintenance margin rate of the pair; undefined while unknown. */
  readonly mmr: Fraction | undefined;
}

export interface GridPage extends Shared {
  readonly bot: GridBot;
  /** Newest first. */
  readonly trades: readonly GridFill[];
}

export interface DcaPage extends Shared {
  readonly bot: DcaBot;
  /** Oldest first. */
  readonly fills: readonly DcaFill[];
  readonly exits: readonly BotEvent[];
}
