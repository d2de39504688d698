import { numberOrNull } from '#base/numberOrNull';
import type { EquitySummary } from '#records/equity';

/**
 * Balance that manual orders on an exchange can use. It is 0 if nothing is free, however much the account holds. If only
 * the bots' account has a key, manual orders use that one.
 */
export function tradeBalance(summary: Partial<EquitySummary> | undefined, exchange: string): number | null {
  const id = exchange.toLowerCase();
  const manual = (slots: EquitySummary['per_exchange_slot'] | undefined) =>
    numberOrNull(slots?.[id]?.manual ?? slots?.[id]?.bot);
  const free = manual(summary?.per_exchange_slot_free);
  if (free !== null) return free;
  const available = manual(summary?.per_exchange_slot_available);
  if (available !== null && available > 0) return available;
  const { per_exchange_slot_free, per_exchange_slot_available, per_exchange_slot, per_exchange } = summary ?? {};
  const amounts = [per_exchange_slot_free, per_exchange_slot_available, per_exchange_slot, per_exchange];
  // The total equity may be on other exchanges. It counts only if the service doesn't split it by exchange.
  const isListed = amounts.some((each) => Object.keys(each ?? {}).length > 0);
  const whole = isListed ? null : numberOrNull(summary?.equity_usd);
  return manual(per_exchange_slot) ?? numberOrNull(per_exchange?.[id]) ?? whole;
}
