import { positiveOrNull } from '#base/positiveOrNull';
import { serviceNow } from '#core/http/serviceClock';
import type { JournalBot } from '#records/journal';
import { toMs } from '#records/units';

/** Minutes since a bot was created, up to its last closing once it has stopped. Null when unknown. */
export function botHoldMinutes({ created_at, status, items }: JournalBot, now = serviceNow()): number | null {
  if (!created_at) return null;
  const isAtWork = status === 'running' || status === 'paused';
  const last = isAtWork ? 0 : items.reduce((latest, { ts }) => Math.max(latest, Number(ts)), 0);
  const minutes = ((last > 0 ? toMs(last) : Number(now)) - toMs(created_at)) / 60_000;
  return positiveOrNull(minutes);
}
