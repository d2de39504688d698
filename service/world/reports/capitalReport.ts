import type { CapitalRow, CapitalTotals, JournalSummary } from '#records/journal';
import type { UnixSeconds } from '#records/units';
import { isoTime } from '#service/isoTime';
import { sumOf } from '#service/world/exchange/ClosedTrade';
import type { Account } from '#service/world/exchange/createAccount';
import type { Wallet } from '#service/world/exchange/OpenPosition';
import { capitalAt, endsOfSpan, equityAt, flowsBetween, openedAt } from './equityReport';
import type { Span } from './journalPeriod';

/** Time at which the user restarted the capital of a wallet. Null if that was not before the end of the span. */
function restartOf({ capital }: Account, wallet: Wallet, { to }: Span): UnixSeconds | null {
  const restarted = capital.restartedAt(wallet);
  return restarted !== null && restarted < to ? restarted : null;
}

/**
 * Capital and profit of these wallets. The capital is their equity at the beginning of the span, or at a restart within
 * it, plus later deposits.
 */
function totalsOf(account: Account, wallets: readonly Wallet[], span: Span): CapitalTotals {
  const [before, end] = endsOfSpan(span, account.now());
  const parts = wallets.map((wallet) => {
    const start = Math.max(before, restartOf(account, wallet, span) ?? before);
    return {
      first: capitalAt(account, [wallet], start),
      flows: flowsBetween(account, [wallet], start, end),
    };
  });
  const flows = sumOf(parts.map((part) => part.flows));
  const capital = sumOf(parts.map(({ first }) => first)).plus(flows);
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
  | 'trailing_bot_balances'
>;

/** Capital and profit of each wallet and of all together, since the beginning and within a period. */
export function capitalReport(account: Account, span: Span, offset: UnixSeconds): CapitalFields {
  const wallets = account.wallets();
  const opened = openedAt(wallets);
  if (opened === null) return {};

  // Days are those of the user's own calendar, because that is how they are shown.
  const dayOf = (time: UnixSeconds) => isoTime(time + offset).slice(0, 10);
  const followedSince = (wallet: Wallet, within: Span) => restartOf(account, wallet, within) ?? wallet.openedAt;
  const report = (own: readonly Wallet[], within: Span) => ({
    since: Math.min(...own.map((wallet) => followedSince(wallet, within))),
    rows: own.map(
      (wallet): CapitalRow => ({
        exchange: wallet.exchange,
        slot: wallet.slot,
        baseline_date: dayOf(followedSince(wallet, within)),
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
  const ofBots = whole.rows.filter(({ slot }) => slot === 'bot');
  return {
    capital_rows: whole.rows,
    capital_total: whole.main,
    capital_total_all: whole.all,
    capital_registered_at: dayOf(whole.since),
    trailing_bot_balances: Object.fromEntries(ofBots.map(({ exchange, equity_now }) => [exchange, equity_now ?? 0])),
    ...(period && {
      capital_rows_period: period.rows,
      capital_total_period: period.main,
      capital_total_all_period: period.all,
      ...(period.since > span.from && { capital_period_partial_since: dayOf(period.since) }),
    }),
  };
}
