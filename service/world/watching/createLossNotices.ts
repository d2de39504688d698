/*
 * Compares an account's results with the user's loss limits and sends a notice when one is
 * reached. `advance` takes the closings since its previous call and then the present, and runs
 * both checks at each of these times. The checks share `isNews`, which remembers what was told
 * last, while `peak` and `from` carry over between calls, so times have to be passed in rising
 * order.
 */
import { DAY } from '#base/durations';
import type { Percent, UnixSeconds } from '#records/units';
import type { Words } from '#service/words';
import type { Account } from '#service/world/exchange/createAccount';
import { type OwnLimits, reachedPct } from '#service/world/exchange/tradingBrake';
import type { Notice } from '#service/world/notices/createInbox';

interface LossOptions {
  readonly account: Account;
  readonly limits: () => OwnLimits;
  readonly notify: (notice: Notice, at: UnixSeconds) => void;
  readonly since: UnixSeconds;
}

/**
 * Tells of a drawdown that the user wants to know of, once for each peak, and of the daily loss limit, once a day. A
 * limit that the user has raised since is told of again.
 */
export function createLossNotices({ account: { book }, limits, notify, since }: LossOptions) {
  let from = since;
  // Followed here, because reports find higher profits of the past when they look back.
  let peak = Math.max(0, ...book.standings.between(0, since).map(({ earned }) => earned));
  const told = new Map<string, { readonly start: number; readonly limit: Percent }>();

  /** `start` is the peak or the midnight from which the loss counts. */
  function isNews(event_key: string, start: number, limit: Percent): boolean {
    // After a notice at 4%, a limit of 3% is no news and leaves the 4 stored, so a later 8% counts
    // as raised. Another start is news at any limit.
    const last = told.get(event_key);
    if (last?.start === start && limit <= last.limit) return false;
    told.set(event_key, { start, limit });
    return true;
  }

  const tell = (event_key: string, at: UnixSeconds, title: Words, body: Words) =>
    notify({ category: 'Trading', event_key, level: 'warning', title, body }, at);

  function checkDrawdown(at: UnixSeconds): void {
    const { paidIn, earned } = book.standingAt(at);
    // Standings since the last check count too, or a peak that the price has left again would be
    // missed.
    peak = Math.max(peak, earned, ...book.standings.between(from, at).map((standing) => standing.earned));
    const {
      journal_dd_alert_enabled: isOn,
      journal_dd_threshold_usd: usd,
      journal_dd_threshold_pct: pct,
    } = limits().risk;
    // The alert is on unless switched off explicitly, but needs a threshold other than zero. The
    // peak is followed before this, even while the alert is off.
    if (isOn === false || !(usd || pct)) return;
    const shareOf = (amount: number): Percent => (amount / (paidIn + peak)) * 100;
    const fall = peak - earned;
    // The threshold that is reached first counts. With 10,000 paid in and a peak of 800, 400 USDT
    // are 3.7%, which comes before 4%.
    const limit = Math.min(pct || Infinity, usd ? shareOf(usd) : Infinity);
    // With nothing paid in and no profit the share is NaN, and this form of the comparison then
    // stops. `isNews` has to come last, because it records the notice.
    if (!(shareOf(fall) >= limit && isNews('drawdown', peak, limit))) return;
    const size = `${fall.toFixed(2)} USDT (${shareOf(fall).toFixed(1)}%)`;
    tell(
      'drawdown',
      at,
      { id: 'Drawdown mencapai batas alert', en: 'Your drawdown alert' },
      { id: `Ekuitasmu turun ${size} dari puncaknya.`, en: `Your equity is ${size} below its peak.` },
    );
  }

  function checkDay(at: UnixSeconds): void {
    const { risk, offset, changedAt } = limits();
    const limit = risk.safety_daily_loss_pct;
    if (!limit) return;
    // Midnight by the user's clock: with an offset of 7 hours, 20:00 UTC is 3 hours into the day,
    // which began at 17:00 UTC.
    const midnight = at - ((at + offset()) % DAY);
    const { loss: lost } = reachedPct(book, midnight, at, changedAt?.safety_daily_loss_pct);
    if (lost < limit || !isNews('daily_loss', midnight, limit)) return;
    tell(
      'daily_loss',
      at,
      { id: 'Batas rugi harian tercapai', en: 'Daily loss limit reached' },
      {
        id: `Hari ini rugi ${lost.toFixed(1)}% saldo. Tidak ada posisi baru sampai besok.`,
        en: `You have lost ${lost.toFixed(1)}% of the balance today. No new positions are opened until tomorrow.`,
      },
    );
  }

  return {
    advance(to: UnixSeconds): void {
      // A daily loss has to be checked on its own day, since at `to` a later midnight may apply. A
      // closing at `from` itself was covered by the previous call.
      const closings = book.trades().flatMap(({ closedAt }) => (from < closedAt && closedAt < to ? [closedAt] : []));
      for (const at of [...closings, to]) {
        checkDrawdown(at);
        checkDay(at);
      }
      from = to;
    },
  };
}
