import { numberOrNull } from '#base/numberOrNull';
import { MISSING, writeNumber } from '#core/format/writeNumber';

/** "$12.50". An empty balance is shown like a missing one. */
function formatSlotBalance(balance: unknown): string {
  const amount = numberOrNull(balance);
  return amount ? `$${writeNumber(amount, 2)}` : MISSING;
}

/** Sorts the slots by name, with the one for manual trading first. */
function inOrder([one]: readonly [string, unknown], [other]: readonly [string, unknown]): number {
  if (one === 'manual' || other === 'manual') return one === 'manual' ? -1 : 1;
  return one < other ? -1 : 1;
}

/** Balance of each slot of an exchange account: "MANUAL $12.50 · BOT —". */
export function slotBalances(slots: object | undefined): string {
  const balances = Object.entries(slots ?? {}).sort(inOrder);
  const nameOf = (slot: string) => (balances.length > 1 ? `${slot.toUpperCase()} ` : '');
  return balances.map(([slot, balance]) => nameOf(slot) + formatSlotBalance(balance)).join(' · ');
}
