import type { UnixSeconds } from '#records/units';
import { DAY } from '#service/prices/timeframes';
import type { Words } from '#service/words';
import type { Account } from '#service/world/exchange/createAccount';
import { earnedPct, type OwnLimits } from '#service/world/exchange/tradingBrake';
import type { Notice } from '#service/world/notices/createInbox';

interface LossOptions {
  readonly account: Account;
  readonly limits: () => OwnLimits;
  readonly notify: (notice: Notice, at: UnixSeconds) => void;
  readonly since: UnixSeconds;
}

/** Tells of a drawdown that the user wants to know of, once for each peak, and of the daily loss limit, once a day. */
export function createLossNotices({ account: { book }, limits, notify, since }: LossOptions) {
  let from = since;
  let toldPeak = Number.NaN;
  let toldDay = Number.NaN;

  const tell = (event_key: string, at: UnixSeconds, title: Words, body: Words) =>
    notify({ category: 'Trading', event_key, level: 'warning', title, body }, at);

  function checkDrawdown(at: UnixSeconds): void {
    const {
      journal_dd_alert_enabled: isOn,
      journal_dd_threshold_usd: usd,
      journal_dd_threshold_pct: pct,
    } = limits().risk;
    if (isOn === false || !(usd || pct)) return;
    const peak = Math.max(0, ...book.standings.between(0, at));
    const fall = peak - book.earnedAt(at);
    const paidIn = book.wallets().reduce((sum, each) => sum + book.depositsOf(each, at).toNumber(), 0);
    const fallPct = (fall / (paidIn + peak)) * 100;
    const isReached = (usd && fall >= usd) || (pct && fallPct >= pct);
    if (!isReached || peak === toldPeak) return;
    toldPeak = peak;
    const size = `${fall.toFixed(2)} USDT (${fallPct.toFixed(1)}%)`;
    tell(
      'drawdown',
      at,
      { id: 'Drawdown mencapai batas alert', en: 'Your drawdown alert' },
      { id: `Ekuitasmu turun ${size} dari puncaknya.`, en: `Your equity is ${size} below its peak.` },
    );
  }

  function checkDay(at: UnixSeconds): void {
    const { risk, offset } = limits();
    const limit = risk.safety_daily_loss_pct;
    const midnight = at - ((at + offset()) % DAY);
    if (!limit || midnight === toldDay) return;
    const lost = -earnedPct(book, midnight, at);
    if (lost < limit) return;
    toldDay = midnight;
    tell(
      'daily_loss',
      at,
      { id: 'Batas rugi harian tercapai', en: 'Daily loss limit reached' },
      {
        id: `Hari ini rugi ${lost.toFixed(1)}% saldo. Tidak ada posisi baru sampai besok.`,
        en: `Today has cost ${lost.toFixed(1)}% of the balance. Nothing new is opened until tomorrow.`,
      },
    );
  }

  return {
    advance(to: UnixSeconds): void {
      const closings = book.trades().flatMap(({ closedAt }) => (from < closedAt && closedAt < to ? [closedAt] : []));
      for (const at of [...closings, to]) {
        checkDrawdown(at);
        checkDay(at);
      }
      from = to;
    },
  };
}
