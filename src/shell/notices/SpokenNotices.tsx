import { useEffect, useRef, useState } from 'react';
import { inboxQuery, unreadCountQuery } from '#core/data/notifications';
import { queryClient } from '#core/query/queryClient';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { toastStore } from '#core/stores/toastStore';
import type { InboxItem } from '#records/notifications';

/** Only this number of notices is read out at once, since there may be dozens after a sleep. */
const MOST = 5;

/** Events that mostly follow an action of the user, which a toast has then just reported. */
const OWN_ACTS: ReadonlySet<string> = new Set(['fill', 'position_closed']);

const isShownByToast = ({ event_key }: InboxItem) =>
  toastStore.getState().toasts.some(({ event }) => event === event_key || OWN_ACTS.has(event_key));

/** Reads new notices out to users of screen readers, who don't see the number on the bell change. */
export function SpokenNotices() {
  const unread = useServiceQuery(unreadCountQuery()).data;
  /** Number of unread notices when the user was last told of them. */
  const told = useRef(unread);
  const [news, setNews] = useState<readonly InboxItem[]>([]);

  useEffect(() => {
    if (unread === undefined) return;
    const before = told.current;
    if (before === undefined || unread <= before) {
      told.current = unread;
      return;
    }
    const newest = inboxQuery({ unreadOnly: true, limit: MOST });
    // An answer that is still loading may lack the last notice.
    queryClient.cancelQueries({ queryKey: newest.queryKey });
    queryClient.fetchQuery({ ...newest, staleTime: 0 }).then(
      ({ items, unread: now = unread }) => {
        told.current = now;
        const more = (items ?? []).slice(0, Math.max(0, now - before));
        setNews(more.filter((item) => !isShownByToast(item)));
      },
      // The notices stay in the inbox, and are told with the next one.
      () => {},
    );
  }, [unread]);

  return (
    <div className="vh" role="log" aria-live="polite">
      {news.map(({ id, title, body }) => (
        <p key={id}>
          {title}. {body}
        </p>
      ))}
    </div>
  );
}
