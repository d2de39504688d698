import type { QueryKey } from '@tanstack/react-query';
import { isRecent } from '#base/isRecent';
import { joinStops } from '#base/joinStops';
import type { Stop } from '#base/Stop';
import { catchUp } from '#core/query/catchUp';
import { getPrivateSocket, subscribePrivateMessages } from './privateSocket';
import type { SocketStatus } from './ReconnectingSocket';

/** Queries to refetch after each event. A key covers all keys that begin with it. */
const REALTIME_INVALIDATION_MAP: ReadonlyMap<unknown, readonly QueryKey[]> = new Map([
  // An order may come from a zone or signal that was waiting for its price.
  ['trade.lifecycle.placed', [['positions'], ['orders'], ['zones', 'list']]],
  ['trade.lifecycle.filled', [['positions'], ['orders']]],
  ['trade.lifecycle.closed', [['positions'], ['orders'], ['pnl', 'today']]],
  [
    'alert.fired',
    // The notice may be about a zone or signal that could not be traded.
    [['notifications', 'unread-count'], ['notifications', 'inbox'], ['alerts'], ['zone-watch'], ['zones', 'list']],
  ],
  ['detector_preset_changed', [['profile', 'detector-preset'], ['zones']]],
  ['detector_visibility_changed', [['profile', 'detector-visibility'], ['zones']]],
  ['leverage_changed', [['profile', 'risk-overrides']]],
  ['risk_changed', [['profile', 'risk-overrides']]],
  ['watchlist_changed', [['watchlist']]],
]);

/** Reports on closed trades. They are too large to be refetched after each trade while nobody reads them. */
export const JOURNAL_REPORTS: readonly QueryKey[] = [
  ['journal', 'summary'],
  ['journal', 'log'],
  ['journal', 'bots'],
  ['journal', 'heatmap'],
];

const EVENT_KEYS = [...[...REALTIME_INVALIDATION_MAP.values()].flat(), ...JOURNAL_REPORTS];
const reaches = (key: QueryKey, other: QueryKey) => key.every((part, place) => part === other[place]);

/** Everything that missed events may have changed. Keys that a shorter one covers are left out. */
const ALL_KEYS = EVENT_KEYS.filter(
  (key, place) => !EVENT_KEYS.some((other, at) => reaches(other, key) && (at < place || other.length < key.length)),
);

/** Money depends on positions and orders. */
const isUrgent = ([root]: QueryKey) => root === 'positions' || root === 'orders';

/** Random delays: after an outage, not all clients should request everything at once. */
const [SOONEST_MS, LATEST_MS] = [2_000, 10_000];
const turn = () => SOONEST_MS + (LATEST_MS - SOONEST_MS) * Math.random();

function trace(type: unknown, keys: readonly QueryKey[]): void {
  if (!window.location.search.includes('debug=ws')) return;
  console.info('[realtime-invalidate]', type, '→ invalidate:', keys.map((key) => key.join(':')).join(', '));
}

/** If the first connection takes longer than this, the first answers may be outdated when it opens. */
const SLOW_MS = 1_000;

const isFirst = ({ diag }: SocketStatus) => diag.lastConnectedAt === null && diag.attempt === 0;

/**
 * Refetches the user's data when an event reports a change, and after a lost connection, until the returned function is
 * called.
 */
export function realtimeInvalidator(): Stop {
  const startedAt = Date.now();
  let waiting: readonly ReturnType<typeof setTimeout>[] = [];
  const stopWaiting = () => waiting.forEach(clearTimeout);
  const stopListening = subscribePrivateMessages(({ type }) => {
    const keys = REALTIME_INVALIDATION_MAP.get(type);
    if (!keys) return;
    trace(type, keys);
    for (const key of keys) catchUp(key);
  });
  const stopWatching = getPrivateSocket().status.subscribe((now, before) => {
    if (now.state !== 'open' || before.state === 'open') return;
    if (isFirst(before) && isRecent(startedAt, SLOW_MS)) return;
    stopWaiting();
    const missed = isFirst(before) ? ALL_KEYS.filter(isUrgent) : ALL_KEYS;
    waiting = missed.map((key) => setTimeout(catchUp, isUrgent(key) ? 0 : turn(), key));
  });
  return joinStops(stopListening, stopWatching, stopWaiting);
}
