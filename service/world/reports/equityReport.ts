/*
 * Values the wallets of an account at chosen moments and separates profit from money moved in or
 * out. The helpers at the top give equity, starting capital and flows for any set of wallets; the
 * summary and the histories combine them with the account's clock and book. Capital and flows
 * belong together: a wallet's first deposit is part of the capital even before it opens, so it is
 * left out of the flows.
 */
import BigNumber from 'bignumber.js';
import { DAY, HOUR } from '#base/durations';
import type { EquityHistory, EquitySummary, UpnlHistory } from '#records/equity';
import type { UnixSeconds } from '#records/units';
import { isoTime } from '#service/isoTime';
import { decimalText } from '#service/world/decimalText';
import { isCounted, sumOf } from '#service/world/exchange/ClosedTrade';
import type { Account } from '#service/world/exchange/createAccount';
import type { Wallet } from '#service/world/exchange/OpenPosition';
import type { Span } from './journalPeriod';

const EQUITY_POINTS = 96;
/**
 * Both ends are included, so 72 points make 71 steps of about 608 seconds.
 */
const UPNL_POINTS = 72;
const UPNL_SECONDS = 12 * HOUR;

/** Opening time of the oldest of these wallets; null without any. */
export const openedAt = (wallets: readonly Wallet[]): UnixSeconds | null =>
  wallets.length > 0 ? Math.min(...wallets.map((each) => each.openedAt)) : null;

/**
 * Asks the book about each wallet, even one opened after `at`. Use `capitalAt` where such a wallet
 * should count with its first deposit.
 */
export const equityAt = ({ book }: Account, wallets: readonly Wallet[], at: UnixSeconds): BigNumber =>
  sumOf(wallets.map((each) => book.equityOf(each, at)));

/** Equity of wallets at a moment. For a wallet that was opened later, its first deposit. */
export const capitalAt = ({ book }: Account, wallets: readonly Wallet[], at: UnixSeconds): BigNumber =>
  sumOf(wallets.map((each) => (at < each.openedAt ? book.depositsOf(each, each.openedAt) : book.equityOf(each, at))));

/** Deposits minus withdrawals after one moment and up to another. First deposits don't count. */
export function flowsBetween(
  { book }: Account,
  wallets: readonly Wallet[],
  after: UnixSeconds,
  until: UnixSeconds,
): BigNumber {
  // A wallet opened after `until` has no flows yet. For one opened after `after`, counting starts
  // at its opening, when the first deposit is already in: opened with 1,000 and topped up by 500,
  // it gives 1,500 - 1,000 = 500.
  const since = wallets.filter(({ openedAt: start }) => start <= until);
  return sumOf(
    since.map((each) => book.depositsOf(each, until).minus(book.depositsOf(each, Math.max(after, each.openedAt)))),
  );
}

/** The last moment before a span and the last one within it, but neither later than now. */
export const endsOfSpan = ({ from, to }: Span, now: UnixSeconds): readonly [UnixSeconds, UnixSeconds] => [
  Math.min(from - 1, now),
  Math.min(to - 1, now),
];

export function equitySummary(account: Account): EquitySummary {
  const { book } = account;
  const now = account.now();
  const wallets = account.wallets();
  const equity = equityAt(account, wallets, now);
  const invested = sumOf(wallets.map((each) => book.depositsOf(each)));
  const opened = openedAt(wallets);
  // The change of a day is what remains after removing flows: 1,000 a day ago, a deposit of 200
  // and 1,250 now make 50. It is null until the oldest wallet is a day old. A younger wallet adds
  // just its profit, because its first deposit counts as capital.
  const dayAgo = now - DAY;

  const bySlot = (amountOf: (wallet: Wallet) => BigNumber) => {
    const exchanges: { [exchange: string]: { [Slot in Wallet['slot']]?: `${number}` } } = {};
    for (const wallet of wallets) {
      // The spread keeps the exchange's other slot. This needs at most one wallet per exchange and
      // slot, since a second one would replace the amount instead of adding to it.
      exchanges[wallet.exchange] = { ...exchanges[wallet.exchange], [wallet.slot]: decimalText(amountOf(wallet)) };
    }
    return exchanges;
  };
  // Unlike `bySlot`, this adds up the slots of an exchange, and as BigNumber, so that text is made
  // only from the final sum.
  const perExchange = new Map<string, BigNumber>();
  for (const wallet of wallets) {
    const sum = (perExchange.get(wallet.exchange) ?? new BigNumber(0)).plus(book.equityOf(wallet, now));
    perExchange.set(wallet.exchange, sum);
  }
  return {
    equity_usd: decimalText(equity),
    change_24h_usd:
      opened !== null && opened <= dayAgo
        ? equity
            .minus(capitalAt(account, wallets, dayAgo))
            .minus(flowsBetween(account, wallets, dayAgo, now))
            .toNumber()
        : null,
    pnl_all_time_pct: invested.gt(0) ? equity.div(invested).minus(1).times(100).dp(2).toNumber() : null,
    closed_trades_count: book.trades().filter((trade) => isCounted(trade) && wallets.includes(trade.position.wallet))
      .length,
    per_exchange: Object.fromEntries([...perExchange].map(([exchange, sum]) => [exchange, decimalText(sum)])),
    per_exchange_slot: bySlot((wallet) => book.equityOf(wallet, now)),
    per_exchange_slot_available: bySlot(account.availableOf),
    per_exchange_slot_free: bySlot(account.freeOf),
  };
}

/** Evenly spread moments, both ends included. */
export const moments = (from: UnixSeconds, to: UnixSeconds, count = EQUITY_POINTS): UnixSeconds[] =>
  Array.from({ length: count }, (_, i) => Math.round(from + ((to - from) * i) / (count - 1)));

/** Equity over a span, up to now. `isFlowless` leaves out deposits and withdrawals within it. */
export function equityHistory(account: Account, span: Span, isFlowless: boolean): EquityHistory {
  const wallets = account.wallets();
  const opened = openedAt(wallets);
  const [before, end] = endsOfSpan(span, account.now());
  // The curve begins no earlier than the oldest wallet. The limit to `end` keeps the moments from
  // running backwards: for a span that ends before the first opening, all points fall on `end`.
  const from = Math.min(Math.max(before, opened ?? 0), end);
  const flowsUntil = (at: UnixSeconds) => flowsBetween(account, wallets, from, at);
  return {
    points: moments(from, end).map((at) => {
      // Flows are counted from the first point, so the curve starts at the real capital and a
      // deposit of 500 leaves no step: 1,500 - 500 stays 1,000. With `capitalAt`, a wallet opened
      // midway doesn't cause one either.
      if (isFlowless) return capitalAt(account, wallets, at).minus(flowsUntil(at)).toNumber();
      return equityAt(account, wallets, at).toNumber();
    }),
    window_start: isoTime(span.from),
    window_end: isoTime(span.to),
    data_from: opened === null ? null : isoTime(opened),
    net_flow_usd: flowsUntil(end).toNumber(),
  };
}

/** Unrealised profit of open positions over the last hours. */
export function upnlHistory(account: Account): UpnlHistory {
  const now = account.now();
  const wallets = account.wallets();
  // Rounded after adding up the wallets, so that rounding errors don't pile up.
  const points = moments(now - UPNL_SECONDS, now, UPNL_POINTS).map((t) => ({
    t,
    v: sumOf(wallets.map((each) => account.book.unrealisedOf(each, t)))
      .dp(2)
      .toNumber(),
  }));
  return { points };
}

/** Profit of closed trades since midnight, in a time zone `offset` seconds ahead of UTC. */
export function realisedToday(account: Account, offset: UnixSeconds): BigNumber {
  const now = account.now();
  // The remainder is the time passed since local midnight. At 20:00 UTC with an offset of 7 hours
  // it is 3 hours, so the day began at 17:00 UTC.
  const midnight = now - ((now + offset) % DAY);
  const wallets = account.wallets();
  // Takes each trade of the current wallets, without the `isCounted` filter that the number of
  // closed trades in the summary uses.
  return sumOf(
    account.book
      .trades()
      .filter(({ closedAt, position }) => closedAt >= midnight && wallets.includes(position.wallet))
      .map(({ pnl }) => pnl),
  );
}
