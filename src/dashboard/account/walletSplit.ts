import { numberOrNull } from '#base/numberOrNull';
import type { EquitySummary } from '#records/equity';

/** Balances of the main accounts and of the bots' own accounts. Null if the latter are empty or missing. */
export function walletSplit(slots: EquitySummary['per_exchange_slot'] | undefined) {
  const sumOf = (slot: 'manual' | 'bot') =>
    Object.values(slots ?? {}).reduce((total, amounts) => total + (numberOrNull(amounts[slot]) ?? 0), 0);
  const bot = sumOf('bot');
  return bot > 0 ? { main: sumOf('manual'), bot } : null;
}
