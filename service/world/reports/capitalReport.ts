import type { CapitalRow, CapitalTotals, JournalSummary } from '#records/journal';
import type { UnixSeconds } from '#records/units';
import { isoTime } from '#service/isoTime';
import type { Account } from '#service/world/exchange/createAccount';
import type { Wallet } from '#service/world/exchange/OpenPosition';
import { capitalAt, endsOfSpan, equityAt, flowsBetween, openedAt } from './equityReport';
import type { Span } from './journalPeriod';

/** What these wallets made of their capital: of what they began the span with, and what was paid in since. */
function totalsOf(account: Account, wallets: readonly Wallet[], span: Span): CapitalTotals {
  const [before, end] = endsOfSpan(span, account.now());
  const flows = flowsBetween(account, wallets, before, end);
  const capital = capitalAt(account, wallets, before).plus(flows);
  const equity = equityAt(account, wallets, end);
  const pnl = equity.minus(capital);
  return {
    modal: capital.toNumber(),
    equity_now: equity.toNumber(),
    real_pnl: pnl.toNumber(),
    roi_pct: capital.gt(0) ? pnl.div(capital).times(100).dp(2).toNumber() : null,
    net_deposit: flows.toNumber(),
  };
}

type CapitalFields = Pick<
  JournalSummary,
  | 'capital_rows'
  | 'capital_total'
  | 'capital_total_all'
  | 'capital_rows_period'
  | 'capital_total_period'
  | 'capital_total_all_period'
  | 'capital_registered_at'
  | 'capital_period_partial_since'
>;

/** The capital of each wallet and of all of them, since the beginning and within a period. */
export function capitalReport(account: Account, span: Span, offset: UnixSeconds): CapitalFields {
  const wallets = account.wallets();
  const opened = openedAt(wallets);
  if (opened === null) return {};

  const report = (own: readonly Wallet[], within: Span) => ({
    rows: own.map(
      (wallet): CapitalRow => ({
        exchange: wallet.exchange,
        slot: wallet.slot,
        baseline_date: isoTime(wallet.openedAt),
        flows_supported: true,
        ...totalsOf(account, [wallet], within),
      }),
    ),
    main: totalsOf(
      account,
      own.filter(({ slot }) => slot === 'manual'),
      within,
    ),
    all: totalsOf(account, own, within),
  });
  const whole = report(wallets, { from: opened, to: account.now() + 1 });
  const during = wallets.filter(({ openedAt: start }) => start < span.to);
  const period = during.length > 0 && report(during, span);
  return {
    capital_rows: whole.rows,
    capital_total: whole.main,
    capital_total_all: whole.all,
    capital_registered_at: isoTime(opened),
    ...(period && {
      capital_rows_period: period.rows,
      capital_total_period: period.main,
      capital_total_all_period: period.all,
      ...(opened > span.from && { capital_period_partial_since: isoTime(opened + offset).slice(0, 10) }),
    }),
  };
}
