import { numberOrNull } from '#base/numberOrNull';
import type { EquitySummary } from '#records/equity';

interface BalanceRow {
  readonly exchange: string;
  /** Null if the exchange has only one account. */
  readonly slot: string | null;
  readonly amount: number;
}

/** Sorts accounts by name, after the one for manual trading. */
const bySlot = ([one]: readonly [string, unknown], [other]: readonly [string, unknown]) =>
  Number(other === 'manual') - Number(one === 'manual') || one.localeCompare(other);

/** Balance of each account on each exchange, without empty ones. */
export function balanceRows(slots: EquitySummary['per_exchange_slot'] | undefined): readonly BalanceRow[] {
  return Object.entries(slots ?? {})
    .sort(([one], [other]) => (one < other ? -1 : 1))
    .flatMap(([exchange, amounts]) => {
      const accounts = Object.entries(amounts).sort(bySlot);
      return accounts.flatMap(([slot, text]) => {
        const amount = numberOrNull(text);
        return amount ? { exchange, slot: accounts.length > 1 ? slot : null, amount } : [];
      });
    });
}
