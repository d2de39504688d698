import type { ExchangeCapital } from './capitalByExchange';
import { isFlat } from './committedCapital';
import type { DcaBot } from './DcaBot';
import { dcaMaxCapital } from './dcaMaxCapital';

/** Smaller claims are what rounding leaves. */
const NOTHING = 1e-9;

const capitalAt = (exchange: string, capital: readonly ExchangeCapital[]) =>
  capital.find((listed) => listed.exchange === exchange.toLowerCase() && listed.equity > 0);

/** What new bots can still take on an exchange; null while nobody knows. */
export const freeCapitalOf = (exchange: string, capital: readonly ExchangeCapital[]): number | null =>
  capitalAt(exchange, capital)?.free ?? null;

/** Whose bots hold the money that this one would need to buy. Null when it needs none, or there is enough. */
export function marginBlockedPairs(bot: DcaBot, capital: readonly ExchangeCapital[]): readonly string[] | null {
  const there = capitalAt(bot.exchange, capital);
  if (bot.status !== 'running' || !isFlat(bot) || !there || dcaMaxCapital(bot) <= there.free) return null;
  const holders = there.pairs.filter(({ committed }) => committed > NOTHING).map(({ pair }) => pair);
  return holders.length > 0 ? [...new Set(holders)] : null;
}
