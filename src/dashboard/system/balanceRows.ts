import { numberOrNull } from '#base/numberOrNull';
import type { EquitySummary } from '#records/equity';

interface BalanceRow {
  readonly exchange: string;
  /** Null where the exchange has one account only. */
  readonly slot: string | null;
  readonly amount: number;
}

/** By name, but the account that the user trades on by hand comes first. */
const bySlot = ([one]: readonly [string, unknown], [other]: readonly [string, unknown]) =>
  Number(other === 'manual') - Number(one === 'manual') || one.localeCompare(other);

/** What lies on each account of each exchange. Empty ones are left out. */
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
