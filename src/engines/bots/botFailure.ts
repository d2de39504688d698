/*
 * Compares a bot's latest failed order with its latest fill, and reports the failure only while it
 * is the later of the two.
 */
import { numberOrNull } from '#base/numberOrNull';
import type { BotEvent } from '#records/bots';

const ERRORS = new Set(['dca_buy_error', 'dca_so_failed', 'level_order_place_fail']);
const FILLS = new Set(['level_order_filled', 'dca_buy_fill']);

const newest = (events: readonly BotEvent[], types: ReadonlySet<string>) =>
  events.reduce<BotEvent | null>((last, event) => {
    // With equal times the later entry in the list wins. A missing time counts as 0.
    const isNewer = (numberOrNull(event.ts) ?? 0) >= (numberOrNull(last?.ts) ?? 0);
    return types.has(event.event_type) && isNewer ? event : last;
  }, null);

/** Why a bot's orders fail. Null if none has failed since the last fill. */
export function botFailure(events: readonly BotEvent[]): 'margin' | 'other' | null {
  const error = newest(events, ERRORS);
  const failedAt = numberOrNull(error?.ts) ?? 0;
  // A fill at the very time of the error clears it too. An error without a time counts as 0 and is
  // therefore not reported.
  if (!error || failedAt <= (numberOrNull(newest(events, FILLS)?.ts) ?? 0)) return null;
  const { error: code, reason, note } = error.detail ?? {};
  return /insufficient|margin/i.test(String(code ?? reason ?? note ?? '')) ? 'margin' : 'other';
}
