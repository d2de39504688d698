import { useEffect, useRef, useState } from 'react';
import { inboxQuery, unreadCountQuery } from '#core/data/notifications';
import { queryClient } from '#core/query/queryClient';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { toastStore } from '#core/stores/toastStore';
import type { InboxItem } from '#records/notifications';

/** Only this number of notices is read out at once, since there may be dozens after a sleep. */
const MOST = 3;

/** Events that mostly follow an action of the user, which a toast has then just reported. */
const OWN_ACTS: ReadonlySet<string> = new Set(['fill', 'position_closed']);

const isShownByToast = ({ event_key }: InboxItem) => OWN_ACTS.has(event_key) && toastStore.getState().toasts.length > 0;

/** Reads new notices out to users of screen readers, who don't see the number on the bell change. */
export function SpokenNotices() {
  const unread = useServiceQuery(unreadCountQuery()).data;
  const before = useRef(unread);
  const [news, setNews] = useState<readonly InboxItem[]>([]);

  useEffect(() => {
    const more = unread === undefined || before.current === undefined ? 0 : unread - before.current;
    before.current = unread;
    if (more <= 0) return;
    const newest = inboxQuery({ unreadOnly: true, limit: Math.min(more, MOST) });
    queryClient.fetchQuery({ ...newest, staleTime: 0 }).then(
      ({ items }) => setNews((items ?? []).filter((item) => !isShownByToast(item))),
      // The notices stay in the inbox.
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
