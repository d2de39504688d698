import { numberOrNull } from '#base/numberOrNull';
import type { EquitySummary } from '#records/equity';

/** What lies on the account that the user trades on and on that of bots; null while bots have none of their own. */
export function walletSplit(slots: EquitySummary['per_exchange_slot'] | undefined) {
  const sumOf = (slot: 'manual' | 'bot') =>
    Object.values(slots ?? {}).reduce((total, amounts) => total + (numberOrNull(amounts[slot]) ?? 0), 0);
  const bot = sumOf('bot');
  return bot > 0 ? { main: sumOf('manual'), bot } : null;
}
