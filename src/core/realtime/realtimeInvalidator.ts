import type { QueryKey } from '@tanstack/react-query';
import { queryClient } from '#core/query/queryClient';
import { subscribePrivateMessages } from './privateSocket';

/** What to ask for anew after each event; a key reaches every query that begins with it. */
const REALTIME_INVALIDATION_MAP: ReadonlyMap<unknown, readonly QueryKey[]> = new Map([
  ['trade.lifecycle.placed', [['positions'], ['orders']]],
  ['trade.lifecycle.filled', [['positions'], ['orders']]],
  ['trade.lifecycle.closed', [['positions'], ['orders'], ['pnl', 'today']]],
  [
    'alert.fired',
    [
      ['notifications', 'unread-count'],
      ['notifications', 'inbox'],
    ],
  ],
  ['detector_preset_changed', [['profile', 'detector-preset'], ['zones']]],
  ['detector_visibility_changed', [['profile', 'detector-visibility'], ['zones']]],
  ['leverage_changed', [['profile', 'risk-overrides']]],
  ['risk_changed', [['profile', 'risk-overrides']]],
  ['watchlist_changed', [['watchlist']]],
]);

function trace(type: unknown, keys: readonly QueryKey[]): void {
  if (!window.location.search.includes('debug=ws')) return;
  console.info('[realtime-invalidate]', type, '→ invalidate:', keys.map((key) => key.join(':')).join(', '));
}

/** Asks for the user's data anew whenever the service says that it has changed, until the answered function is called. */
export function realtimeInvalidator(): () => void {
  return subscribePrivateMessages(({ type }) => {
    const keys = REALTIME_INVALIDATION_MAP.get(type);
    if (!keys) return;
    trace(type, keys);
    for (const queryKey of keys) queryClient.invalidateQueries({ queryKey });
  });
}
