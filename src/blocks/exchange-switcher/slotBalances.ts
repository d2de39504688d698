import { numberOrNull } from '#base/numberOrNull';
import { MISSING, writeNumber } from '#core/format/writeNumber';

/** "$12.50"; an account that holds nothing is as good as none. */
function formatSlotBalance(balance: unknown): string {
  const amount = numberOrNull(balance);
  return amount ? `$${writeNumber(amount, 2)}` : MISSING;
}

/** The slot that the user trades in by hand comes first. */
function inOrder([one]: readonly [string, unknown], [other]: readonly [string, unknown]): number {
  if (one === 'manual' || other === 'manual') return one === 'manual' ? -1 : 1;
  return one < other ? -1 : 1;
}

/** "MANUAL $12.50 · BOT —": what each part of an exchange's account holds. */
export function slotBalances(slots: object | undefined): string {
  const balances = Object.entries(slots ?? {}).sort(inOrder);
  const nameOf = (slot: string) => (balances.length > 1 ? `${slot.toUpperCase()} ` : '');
  return balances.map(([slot, balance]) => nameOf(slot) + formatSlotBalance(balance)).join(' · ');
}
