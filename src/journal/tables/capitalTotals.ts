import { numberOrNull } from '#base/numberOrNull';
import type { CapitalRow, CapitalTotals } from '#records/journal';
import type { BalanceSlot } from '#records/units';
import { botEquity, type ExchangeCapital } from './exchangeCapital';

const sumOf = (amounts: readonly unknown[]): number =>
  amounts.reduce<number>((sum, amount) => sum + (numberOrNull(amount) ?? 0), 0);

const isKnown = (amount: unknown): boolean => numberOrNull(amount) !== null;

export const botTotal = (exchanges: readonly ExchangeCapital[]): number => sumOf(exchanges.map(botEquity));

/** Total of accounts. The return is null if the capital is below `leastCapital`, where it would mean nothing. */
function addUp(rows: readonly CapitalRow[], equity_now: number, leastCapital: number): CapitalTotals {
  const [modal, real_pnl] = [sumOf(rows.map((row) => row.modal)), sumOf(rows.map((row) => row.real_pnl))];
  return {
    modal,
    equity_now,
    real_pnl,
    roi_pct: modal >= leastCapital ? (real_pnl / modal) * 100 : null,
    net_deposit: sumOf(rows.map((row) => row.net_deposit)),
  };
}

/** Total of all main or all bot accounts. If one of them is incomplete, only the equity is known. */
export function slotTotal(exchanges: readonly ExchangeCapital[], slot: BalanceSlot): CapitalTotals {
  const rows = exchanges.flatMap((each) => each[slot] ?? []);
  const equity = slot === 'bot' ? botTotal(exchanges) : sumOf(rows.map((row) => row.equity_now));
  const isWhole = rows.length === exchanges.length && rows.every((row) => isKnown(row.modal) && isKnown(row.real_pnl));
  return isWhole ? addUp(rows, equity, 5) : { equity_now: equity };
}

/** Total of the bot accounts, as part of the total of all accounts. */
export function botPart(exchanges: readonly ExchangeCapital[]): CapitalTotals {
  const rows = exchanges.flatMap(({ bot }) => bot ?? []);
  const isWhole = rows.length > 0 && rows.every((row) => isKnown(row.modal) && isKnown(row.equity_now));
  return isWhole ? addUp(rows, sumOf(rows.map((row) => row.equity_now)), 0.01) : { equity_now: botTotal(exchanges) };
}

/**
 * Total of main and bot accounts as the service reports it; `total` covers the main ones only. Null when neither is
 * known.
 */
export function wholeTotal(
  exchanges: readonly ExchangeCapital[],
  total: CapitalTotals | undefined,
  totalAll: CapitalTotals | undefined,
): CapitalTotals | null {
  const bots = botTotal(exchanges);
  const known = totalAll ?? (bots > 0 ? undefined : total);
  if (!known && !total) return null;
  const mainEquity = numberOrNull(total?.equity_now) ?? sumOf(exchanges.map(({ manual }) => manual?.equity_now));
  return { ...known, equity_now: numberOrNull(known?.equity_now) ?? mainEquity + bots };
}
