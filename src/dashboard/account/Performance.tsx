/*
 * Shows the results of the current year: profit, return, win rate, reward ratio and drawdown, with
 * win rates by source. Performance runs two queries and chooses between an empty state and
 * Figures. The equity summary serves only that choice, while the figures come from the yearly
 * journal summary, which is polled. Figures accepts a missing summary and then shows empty values.
 * The tips on profit and return name the day from which the chosen totals count, so totals and day
 * must be picked together.
 */
import type { ReactNode } from 'react';
import { numberOrNull } from '#base/numberOrNull';
import { equitySummaryQuery } from '#core/data/equity';
import { journalSummaryQuery } from '#core/data/journal';
import { formatDecimals } from '#core/format/decimals';
import { localeTag } from '#core/format/localeTag';
import { formatSignedPercent } from '#core/format/percents';
import { formatSignedUsd } from '#core/format/signedUsd';
import { todayInTimeZone } from '#core/format/timeZone';
import { formatUsd } from '#core/format/usd';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { translate } from '#i18n/catalogue';
import { useTranslate } from '#i18n/useTranslate';
import type { EquitySummary } from '#records/equity';
import type { JournalSummary } from '#records/journal';
import { EmptyState } from '#ui/EmptyState';
import { Figure } from '#ui/Figure';
import { PanelHead } from '#ui/PanelHead';
import { Stat } from '#ui/Stat';
import './performance.css';

const POLL_MS = 30_000;
/**
 * The keys are looked up in by_source_stats and the values are the names on screen, in this order.
 */
const SOURCES = { MANUAL: 'Manual', AUTO: 'Auto', GRID: 'Grid', DCA: 'DCA' };
/** Smaller drawdowns, in percent, are shown as 0. */
const LEAST_DRAWDOWN = 0.05;

/** Whether the account has never had a deposit or a trade. */
function isEmptyAccount(equity: Partial<EquitySummary> | undefined): boolean {
  // Equity that has not loaded is not treated as empty, and neither is an unreadable balance: it
  // must be exactly 0. A known daily change or all-time result is enough to rule out an empty
  // account, even at a balance of 0.
  return (
    equity !== undefined &&
    numberOrNull(equity.equity_usd) === 0 &&
    numberOrNull(equity.change_24h_usd) === null &&
    numberOrNull(equity.pnl_all_time_pct) === null &&
    !equity.closed_trades_count
  );
}

/**
 * Worked out at each call, so a screen that stays open over New Year moves on to the new year.
 */
const firstOfYear = () => `${todayInTimeZone().slice(0, 4)}-01-01`;

/** Earliest day from which any account is tracked. */
const firstBaseline = ({ capital_rows: rows = [] }: JournalSummary) =>
  rows
    .flatMap(({ baseline_date: date }) => date ?? [])
    .sort()[0]
    ?.slice(0, 10);

/** Note about the day from which percentages are known, with a date like "14 Mar". */
function trackedSince(day: string): string {
  // The day is both read and formatted in UTC. With the local time zone, users west of Greenwich
  // would see the day before.
  const date = new Date(`${day.slice(0, 10)}T00:00:00Z`);
  return translate('dash.pctSince', {
    date: date.toLocaleDateString(localeTag(), { day: 'numeric', month: 'short', timeZone: 'UTC' }),
  });
}

function capitalTip(capital: string, date: string | undefined): string {
  return date ? translate('dash.capitalSinceTip', { capital, date }) : translate('dash.capitalTip', { capital });
}

/** "58%" */
const wholePercent = (percent: number | null | undefined): string | null =>
  numberOrNull(percent) === null ? null : `${formatDecimals(percent, 0)}%`;

/**
 * Takes the drawdown as a positive size and writes the minus itself, so 12.34 becomes "−12.3%".
 * Tiny values are caught first, since 0.04 would otherwise read "−0.0%".
 */
function drawdownText(percent: number): string {
  return percent < LEAST_DRAWDOWN ? '0.0%' : `−${formatDecimals(percent, 1)}%`;
}

/** Results of this year, as the journal calculates them. */
export function Performance() {
  const t = useTranslate();
  const equity = useServiceQuery(equitySummaryQuery());
  const { data: year } = useServiceQuery(journalSummaryQuery('yearly', firstOfYear(), { poll: POLL_MS }));
  return (
    <section className="performance">
      <PanelHead title={t('dash.performance')} end={<span className="mu sm">{t('journal.period.yearly')}</span>} />
      {content()}
    </section>
  );

  function content(): ReactNode {
    if (equity.isError && !equity.data) return <EmptyState title={t('dash.dataUnavailable')} />;
    // A summary that has loaded takes precedence, so its figures are shown even for an account
    // that looks empty.
    if (!year && isEmptyAccount(equity.data)) {
      return <EmptyState title={t('dash.noClosedTrades')}>{t('dash.statsAfterFirst')}</EmptyState>;
    }
    return <Figures year={year} />;
  }
}

function Figures({ year }: { readonly year: JournalSummary | undefined }) {
  const t = useTranslate();
  // Totals for the period are preferred. In each pair the "all" variant comes first, and the
  // totals that are not limited to the period serve only as a fallback.
  const ofYear = year?.capital_total_all_period ?? year?.capital_total_period;
  const capital = ofYear ?? year?.capital_total_all ?? year?.capital_total;
  // Must follow the choice above. Totals of the period count from the first of January, or from a
  // later partial start if one is given; the fallback totals count from the earliest baseline of
  // the accounts. Without a summary this is undefined and the tips are left out.
  const since = ofYear ? (year?.capital_period_partial_since ?? firstOfYear()) : year && firstBaseline(year);
  const profit = numberOrNull(capital?.real_pnl);
  const roi = numberOrNull(capital?.roi_pct);
  // A missing ratio becomes 0, which is shown as an empty figure, while 2.5 is shown as "1:2.5".
  const reward = numberOrNull(year?.avg_rr) ?? 0;
  const drawdown = numberOrNull(year?.max_drawdown_pct);
  // Added to the drawdown tip only if there is both a percentage and a day from which it is
  // tracked.
  const tracked =
    typeof year?.pnl_pct === 'number' && year.pct_tracked_from ? ` · ${trackedSince(year.pct_tracked_from)}` : '';
  // Sources without a known win rate drop out here, while a rate of 0 stays as "0%". The line is
  // drawn only if at least two sources remain.
  const bySource = Object.entries(SOURCES).flatMap(([source, name]) => {
    const rate = wholePercent(year?.by_source_stats?.[source]?.wr);
    return rate === null ? [] : [{ name, rate }];
  });
  return (
    <>
      <div className="year">
        <Stat label="PnL">
          <span title={since && t('dash.pnlTip', { date: since })}>
            <Figure className="xl b" text={formatSignedUsd(profit)} result={profit} />
          </span>
        </Stat>
        <Stat label="ROI">
          <span title={capital && capitalTip(formatUsd(capital.modal), since)}>
            <Figure className="xl b" text={formatSignedPercent(roi)} result={roi} />
          </span>
        </Stat>
      </div>
      <div className="year more">
        <Stat label="Win rate">
          <span title={t('dash.winRateTip')}>
            <Figure text={wholePercent(year?.win_rate)} />
          </span>
        </Stat>
        <Stat label="Avg RR">
          <span title={t('dash.avgRrTip')}>
            <Figure text={reward > 0 ? `1:${formatDecimals(reward, 1)}` : null} />
          </span>
        </Stat>
        <Stat label="Max DD">
          <span title={t('dash.maxDdTip') + tracked}>
            <Figure
              className={drawdown !== null && drawdown >= LEAST_DRAWDOWN ? 'dn' : undefined}
              text={drawdown === null ? null : drawdownText(drawdown)}
            />
          </span>
        </Stat>
      </div>
      {bySource.length > 1 && (
        <p className="by-source" title={t('dash.wrBySource')}>
          <span className="mu">{t('dash.winRateShort')}</span>
          {bySource.map(({ name, rate }) => (
            <span key={name}>
              {name} <b className="n">{rate}</b>
            </span>
          ))}
        </p>
      )}
    </>
  );
}
