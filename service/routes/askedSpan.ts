import type { Account } from '#service/world/exchange/createAccount';
import { openedAt } from '#service/world/reports/equityReport';
import { journalPeriod, type Span } from '#service/world/reports/journalPeriod';

/** Time span of a report. "all-time" begins with the account's first wallet, even if its key is gone. */
export function askedSpan(query: Parameters<typeof journalPeriod>[0], account: Account): Span {
  const now = account.now();
  return journalPeriod(query, now, openedAt(account.book.wallets()) ?? now);
}
