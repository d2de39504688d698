/*
 * Sends one notice for each morning that has passed, with figures drawn from the account's book.
 * The mornings are stepped through in advance, and summaryAt builds each notice: closed trades
 * come from the day that ended at the user's midnight, while balances and open positions are those
 * of the morning itself. Times are UTC seconds, shifted by the user's offset. The day counter is
 * shared by both and only moves forward.
 */
import type BigNumber from 'bignumber.js';
import { DAY, HOUR } from '#base/durations';
import { toMs, type UnixSeconds } from '#records/units';
import { type ClosedTrade, isCounted, sumOf } from '#service/world/exchange/ClosedTrade';
import type { Account } from '#service/world/exchange/createAccount';
import { isOrdered, marginOf, type OpenPosition, type Wallet } from '#service/world/exchange/OpenPosition';
import type { Notice } from '#service/world/notices/createInbox';

interface SummaryOptions {
  readonly account: Account;
  readonly notify: (notice: Notice, at: UnixSeconds) => void;
  readonly since: UnixSeconds;
  /** Seconds that the user's time zone is ahead of UTC at the moment. */
  readonly offset: () => UnixSeconds;
}

/** Seconds after the user's midnight at which the summary of the day before comes. */
const MORNING = 8 * HOUR;

/** Entries in a bot's log that start or stop it. */
const TURNS = ['started', 'paused', 'stopped', 'halted'];

/**
 * Rounded to cents and turned into a plain number for the notice's meta.
 */
const dollars = (amount: BigNumber) => amount.dp(2).toNumber();

/** Sends a summary of the day before every morning. */
export function createDailySummary({ account, notify, since, offset }: SummaryOptions) {
  const { book } = account;
  /** Number of the next day with a summary, since 1970. */
  let day = Math.floor((since + offset() - MORNING) / DAY) + 1;

  // A trade that ends at exactly zero counts as a loss, since losses are whatever is not a win.
  // Two wins out of three give Math.round(666.67) / 10 = 66.7 percent, and no trades give 0
  // instead of a division by zero.
  function tradesOf(source: string, closed: readonly ClosedTrade[], open: readonly OpenPosition[]) {
    const own = closed.filter(({ position }) => position.source === source);
    const wins = own.filter(({ pnl }) => pnl.gt(0)).length;
    return {
      closed: own.length,
      open: open.filter((position) => position.source === source).length,
      total_pnl: dollars(sumOf(own.map(({ pnl }) => pnl))),
      wins,
      losses: own.length - wins,
      winrate: own.length > 0 ? Math.round((wins / own.length) * 1000) / 10 : 0,
    };
  }

  /** Figures of the grid and DCA bots, whose trades the rest of the summary leaves out. */
  function botsAt(at: UnixSeconds) {
    const isOfBot = (position: OpenPosition) => !isOrdered(position);
    const wallets = account.wallets();
    const running = account.bots.all().filter(({ id }) => {
      // The latest turn up to that time decides, whatever entries of other types follow it. This
      // needs the log in order of time, oldest first. A bot without a turn by then does not count
      // as running.
      const turn = account.bots.log(id).findLast((entry) => TURNS.includes(entry.type) && entry.at <= at);
      return turn?.type === 'started';
    });
    return {
      running: running.length,
      margin: dollars(sumOf(wallets.flatMap((each) => book.heldAt(each, at).filter(isOfBot).map(marginOf)))),
      upnl: dollars(sumOf(wallets.map((each) => book.unrealisedOf(each, at - 1, isOfBot)))),
    };
  }

  // Reads day besides its argument, for the date of the day before, so it must be called while day
  // still belongs to that morning.
  function summaryAt(at: UnixSeconds): Notice {
    // The user's midnight. The window begins 24 hours earlier and leaves out its end, so a trade
    // closed exactly at midnight goes into the next summary.
    const end = at - MORNING;
    const closed = book
      .trades()
      .filter((trade) => isCounted(trade) && end - DAY <= trade.closedAt && trade.closedAt < end);
    const wallets = account.wallets();
    /** Whether bots have a wallet of their own on the exchange. */
    const isSplit = ({ exchange }: Wallet) => wallets.filter((each) => each.exchange === exchange).length > 1;
    const open = wallets.flatMap((wallet) => book.heldAt(wallet, at));
    const total = sumOf(wallets.map((wallet) => book.balanceOf(wallet, at)));
    const pnl = sumOf(closed.map((trade) => trade.pnl));
    // Written apart from the absolute amount so that gains carry a sign too: 12.5 reads +12.50 and
    // -12.5 reads -12.50.
    const sign = pnl.isNegative() ? '-' : '+';
    return {
      category: 'Account',
      event_key: 'daily_summary',
      level: 'info',
      title: { id: 'Ringkasan harian', en: 'Daily summary' },
      body: {
        id: `Saldo ${total.toFixed(2)} USDT. Kemarin ${closed.length} trade ditutup, PnL ${sign}${pnl.abs().toFixed(2)}`,
        en: `Balance ${total.toFixed(2)} USDT. Yesterday ${closed.length} trade${closed.length === 1 ? '' : 's'} closed, PnL ${sign}${pnl.abs().toFixed(2)}`,
      },
      meta: {
        ringkas: {
          v: 1,
          saldo: wallets.map((wallet) => ({
            slot: isSplit(wallet) ? wallet.slot : 'shared',
            usdt: dollars(book.balanceOf(wallet, at)),
            venues: [wallet.exchange],
          })),
          trade: {
            auto: tradesOf('AUTO', closed, open),
            manual: tradesOf('MANUAL', closed, open),
            total_pnl: dollars(pnl),
            total_closed: closed.length,
          },
          hari: new Date(toMs((day - 1) * DAY)).toISOString().slice(0, 10),
          total: {
            usdt: dollars(total),
            unrealized: dollars(sumOf(wallets.map((wallet) => book.unrealisedOf(wallet, at - 1)))),
          },
          ...(account.bots.all().length > 0 && { bot: botsAt(at) }),
        },
      },
    };
  }

  return {
    advance(to: UnixSeconds): void {
      // Read once, so all mornings handled in one call use the same offset.
      const ahead = offset();
      // Catches up on each morning since the last call, beginning with the first one strictly
      // after since. For a user 7 hours ahead of UTC, the summary falls at 8 - 7 = 1:00 UTC.
      for (; day * DAY + MORNING - ahead <= to; day++) {
        const at = day * DAY + MORNING - ahead;
        // Without wallets the morning passes without a notice. The day still moves on, so that
        // summary is not sent later.
        if (account.wallets().length > 0) notify(summaryAt(at), at);
      }
    },
  };
}
