/*
 * Folds the figures per day of a year's summary into twelve months and copies the figures of the
 * whole year. The best and worst month are then picked from the months that had trades.
 */
import type { JournalHeatmap, JournalSummary } from '#records/journal';

type Month = JournalHeatmap['months'][number];

const MONTHS = ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec'] as const;

const rounded = (value: number) => Math.round(value * 100) / 100;

/** Figures of each month and of the whole year, from the summary of the year. */
export function journalHeatmap(year: JournalSummary): JournalHeatmap {
  const days = Object.entries(year.by_day ?? {});
  const months = MONTHS.map((month, index): Month => {
    // Keys are days such as 2026-03-14, of which characters 5 and 6 give 03, so the day lands at
    // index 2, March. The year isn't checked, so the summary must cover a single one.
    const own = days.filter(([day]) => Number(day.slice(5, 7)) === index + 1).map(([, figures]) => figures);
    const sum = (name: 'pnl' | 'trades' | 'wins' | 'losses') => own.reduce((all, each) => all + each[name], 0);
    const decided = sum('wins') + sum('losses');
    return {
      month,
      pnl: own.length > 0 ? rounded(sum('pnl')) : null,
      trades: sum('trades'),
      wr: decided > 0 ? rounded((sum('wins') / decided) * 100) : null,
    };
  });
  // A month whose trades add up to 0 stays in; only months without a day are null.
  const traded = months.filter(({ pnl }) => pnl !== null);
  // The comparison is strict, so of two equal months the earlier one is kept. Without trades the
  // result is null.
  const first = (isBetter: (pnl: number, than: number) => boolean) =>
    traded.reduce<Month | null>(
      (best, each) => (best && !isBetter(Number(each.pnl), Number(best.pnl)) ? best : each),
      null,
    )?.month ?? null;
  return {
    months,
    pnl_usd: year.pnl_usd,
    pnl_pct: year.pnl_pct ?? null,
    wins: year.wins,
    losses: year.losses,
    win_rate: year.win_rate ?? null,
    max_drawdown_pct: year.max_drawdown_pct ?? null,
    longest_winning_streak: year.longest_winning_streak ?? null,
    longest_losing_streak: year.longest_losing_streak ?? null,
    best_month: first((pnl, than) => pnl > than),
    worst_month: first((pnl, than) => pnl < than),
    pct_tracked_from: year.pct_tracked_from ?? null,
  };
}
