import { buildDcaLadder, type DcaLadder } from './buildDcaLadder';
import type { DcaBot } from './DcaBot';

export type Laddered = Pick<
  DcaBot,
  | 'soEnabled'
  | 'soCount'
  | 'soSizeUsd'
  | 'priceDeviationPct'
  | 'stepScale'
  | 'volumeScale'
  | 'amountPerBuy'
  | 'direction'
  | 'capitalLock'
>;

/** The averaging orders of a bot: all that are set, or as many as its capital lock can pay for. */
export const dcaLadderOf = (bot: Laddered, which: 'all' | 'affordable'): DcaLadder | null =>
  buildDcaLadder({
    count: bot.soEnabled ? bot.soCount : 0,
    dev: bot.priceDeviationPct,
    step: bot.stepScale,
    vol: bot.volumeScale,
    base: bot.amountPerBuy,
    soSize: bot.soSizeUsd,
    direction: bot.direction,
    cap: which === 'affordable' ? bot.capitalLock : 0,
  });
