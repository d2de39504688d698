import type { BotCommon } from './BotCommon';
import type { ExchangeCapital } from './capitalByExchange';
import { isFlat } from './committedCapital';
import type { DcaBot } from './DcaBot';
import { dcaMaxCapital } from './dcaMaxCapital';

/** Smaller amounts come from rounding. */
const NOTHING = 1e-9;

type Place = Pick<BotCommon, 'exchange' | 'accountSlot'>;

const capitalAt = ({ exchange, accountSlot }: Place, capital: readonly ExchangeCapital[]) =>
  capital.find(
    (account) =>
      account.exchange === exchange.toLowerCase() &&
      (accountSlot ? account.slot === accountSlot : account.takesNewBots) &&
      account.equity > 0,
  );

/** The service knows best what it lets bots use. Without its answer, the client's own estimate counts. */
const freeIn = ({ freeGate, free }: ExchangeCapital): number => freeGate ?? free;

/** Capital that new bots can use on an exchange; null if unknown. */
export function freeCapitalOf(exchange: string, capital: readonly ExchangeCapital[]): number | null {
  const there = capitalAt({ exchange, accountSlot: null }, capital);
  return there ? freeIn(there) : null;
}

/** Pairs whose bots hold the money that this one needs to buy. Null if it needs none, or if there is enough. */
export function marginBlockedPairs(bot: DcaBot, capital: readonly ExchangeCapital[]): readonly string[] | null {
  const there = capitalAt(bot, capital);
  if (bot.status !== 'running' || !isFlat(bot) || !there || dcaMaxCapital(bot) <= freeIn(there)) return null;
  const holders = there.pairs.filter(({ committed }) => committed > NOTHING).map(({ pair }) => pair);
  return holders.length > 0 ? [...new Set(holders)] : null;
}
