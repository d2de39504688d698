import { numberOrNull } from '#base/numberOrNull';
import type { EquitySummary } from '#records/equity';

/** What manual orders on an exchange can be sized from. Nothing left to bind counts as 0, however much is there. */
export function tradeBalance(summary: Partial<EquitySummary> | undefined, exchange: string): number | null {
  const id = exchange.toLowerCase();
  const manual = (slots: EquitySummary['per_exchange_slot'] | undefined) => numberOrNull(slots?.[id]?.manual);
  const free = manual(summary?.per_exchange_slot_free);
  if (free !== null) return free;
  const available = manual(summary?.per_exchange_slot_available);
  if (available !== null && available > 0) return available;
  return (
    manual(summary?.per_exchange_slot) ?? numberOrNull(summary?.per_exchange?.[id]) ?? numberOrNull(summary?.equity_usd)
  );
}
