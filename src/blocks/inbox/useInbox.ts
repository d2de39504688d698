/*
 * Asks the service for notices by filter, category and limit, and hands a component the list with
 * the actions on it. Two local states cover what the answer doesn't show: `readHere` keeps copies
 * of notices that were read under the unread filter, and `leaving` the ids whose deletion was
 * started. `readHere` is laid over the answer before the list is returned, so the actions work on
 * what the user sees. Changing a filter or marking all as read empties it.
 */
import { useState } from 'react';
import { useStore } from 'zustand';
import {
  deleteNotificationMutation,
  inboxQuery,
  markAllNotificationsReadMutation,
  markNotificationReadMutation,
} from '#core/data/notifications';
import { serviceNow } from '#core/http/serviceClock';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { inboxFilterStore } from '#core/stores/inboxFilterStore';
import type { InboxItem } from '#records/notifications';
import type { InboxGroup } from './groupInboxItems';

/**
 * The limit grows from 50 to 100, 150 and so on, and each request asks for the longer list from
 * its start. An answer shorter than its limit is complete: 80 notices at a limit of 100 leave
 * nothing to load.
 */
const STEP = 50;
const MOST = 500;

type ReadHere = ReadonlyMap<string, InboxItem>;

/**
 * One shared map, so that resetting a state that is already empty gives React the same value and
 * causes no update.
 */
const NONE: ReadHere = new Map();

/** The unread notices, and those that were read here, which would otherwise vanish while the user reads them. */
function withReadHere(items: readonly InboxItem[], readHere: ReadHere): readonly InboxItem[] {
  const listed = new Set(items.map(({ id }) => id));
  const gone = [...readHere.values()].filter(({ id }) => !listed.has(id));
  // Listed notices are swapped for their read copies, and those gone from the answer are added.
  // Sorting, newest first, puts these back in their places. It works on a new array, so the
  // query's data keeps its order.
  return [...items.map((item) => readHere.get(item.id) ?? item), ...gone].sort((one, other) =>
    one.created_at === other.created_at ? 0 : one.created_at < other.created_at ? 1 : -1,
  );
}

/** Notices that the inbox shows, and the actions on them. */
export function useInbox() {
  const { filter, catFilter } = useStore(inboxFilterStore);
  const [limit, setLimit] = useState(STEP);
  const [readHere, setReadHere] = useState(NONE);
  const [leaving, setLeaving] = useState<readonly string[]>([]);
  const isUnreadOnly = filter === 'unread';
  const request = useServiceQuery(
    inboxQuery({ unreadOnly: isUnreadOnly, category: catFilter === 'all' ? undefined : catFilter, limit }),
  );
  const marking = useServiceMutation(markNotificationReadMutation);
  const markingAll = useServiceMutation(markAllNotificationsReadMutation);
  const deleting = useServiceMutation(deleteNotificationMutation);

  const { data, isPlaceholderData } = request;
  // Undefined until there is data, but an empty list if the answer has no `items`, so loading and
  // empty stay distinct.
  const answered = data && (data.items ?? []);
  const items = answered && isUnreadOnly && readHere.size > 0 ? withReadHere(answered, readHere) : answered;
  const forgetReadHere = () => setReadHere(NONE);

  return {
    request,
    items,
    unread: data?.unread ?? 0,
    filter,
    catFilter,
    choose(next: typeof filter) {
      forgetReadHere();
      inboxFilterStore.setState({ filter: next });
    },
    // Without the reset, notices read in the old category would be merged into the unread list of
    // the new one.
    chooseCategory(next: typeof catFilter) {
      forgetReadHere();
      inboxFilterStore.setState({ catFilter: next });
    },

    markRead({ ids }: InboxGroup) {
      // Ids that aren't listed or are read already are left out, and if none remain no request is
      // made.
      const unread = items?.filter(({ id, read_at }) => !read_at && ids.includes(id)) ?? [];
      if (unread.length === 0) return;
      if (isUnreadOnly) {
        const read_at = new Date(serviceNow()).toISOString();
        // The copies carry a `read_at`, so a second call finds them read even while the answer
        // still lists them as unread.
        setReadHere(new Map([...readHere, ...unread.map((item) => [item.id, { ...item, read_at }] as const)]));
      }
      marking.run(unread.map(({ id }) => id));
    },
    isMarkingAll: markingAll.pending,
    markAllRead() {
      forgetReadHere();
      markingAll.run();
    },
    remove({ ids }: InboxGroup) {
      deleting.run(ids, {
        onStart() {
          // `withReadHere` would otherwise add a deleted notice again as soon as the answer lacks
          // it.
          setReadHere(new Map([...readHere].filter(([id]) => !ids.includes(id))));
          setLeaving([...leaving, ...ids]);
        },
        // Works on the state at the time of the error, since the `leaving` of this render lacks
        // deletions that were started later.
        onError: () => setLeaving((before) => before.filter((id) => !ids.includes(id))),
      });
    },
    /** Whether a notice was deleted here, but stays listed until the service has answered. */
    isLeaving: ({ uid }: InboxGroup) => leaving.includes(uid),

    /** While the longer list loads, the shorter one is still shown. */
    hasMore: isPlaceholderData ? limit > STEP : limit < MOST && (answered?.length ?? 0) >= limit,
    loadMore: () => setLimit(Math.min(limit + STEP, MOST)),
  };
}
