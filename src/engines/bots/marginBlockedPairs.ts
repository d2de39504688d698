import type { ExchangeCapital } from './capitalByExchange';
import { isFlat } from './committedCapital';
import type { DcaBot } from './DcaBot';
import { dcaMaxCapital } from './dcaMaxCapital';

/** Smaller amounts come from rounding. */
const NOTHING = 1e-9;

const capitalAt = (exchange: string, capital: readonly ExchangeCapital[]) =>
  capital.find((listed) => listed.exchange === exchange.toLowerCase() && listed.equity > 0);

/** Capital that new bots can use on an exchange; null if unknown. */
export const freeCapitalOf = (exchange: string, capital: readonly ExchangeCapital[]): number | null =>
  capitalAt(exchange, capital)?.free ?? null;

/** Pairs whose bots hold the money that this one needs to buy. Null if it needs none, or if there is enough. */
export function marginBlockedPairs(bot: DcaBot, capital: readonly ExchangeCapital[]): readonly string[] | null {
  const there = capitalAt(bot.exchange, capital);
  if (bot.status !== 'running' || !isFlat(bot) || !there || dcaMaxCapital(bot) <= there.free) return null;
  const holders = there.pairs.filter(({ committed }) => committed > NOTHING).map(({ pair }) => pair);
  return holders.length > 0 ? [...new Set(holders)] : null;
}
