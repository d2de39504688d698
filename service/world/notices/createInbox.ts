import { randomUUID } from 'node:crypto';
import type { Inbox, InboxCategory, InboxItem } from '#records/notifications';
import { toSeconds, type UnixMs, type UnixSeconds } from '#records/units';
import { refuse, type Say } from '#service/http';
import type { Words } from '#service/words';

/** A notice for a user, in each language. */
export interface Notice extends Omit<InboxItem, keyof Told | 'title' | 'body'> {
  readonly title: Words;
  readonly body: Words;
}

type Told = Pick<InboxItem, 'id' | 'created_at' | 'read_at'>;

/** A stored notice. It keeps all languages, because the user may choose another one before reading it. */
export type ToldNotice = Notice & Told;

interface InboxOptions {
  readonly now: () => UnixMs;
  /** Whether the user wants notices of this event in the inbox. */
  readonly isWanted: (eventKey: string) => boolean;
  readonly tell: (event: { readonly type: 'alert.fired' }) => void;
  /** Is called with each new notice. */
  readonly push?: (notice: Notice) => void;
  /** Notices at the start, newest first. */
  readonly items?: readonly ToldNotice[];
  readonly newId?: (at: UnixSeconds) => string;
}

interface InboxFilter {
  readonly unread?: boolean;
  readonly category?: InboxCategory | undefined;
}

const MOST_ITEMS = 1000;

/** A user's notices, newest first. */
export function createInbox({ now, isWanted, tell, push, items: past = [], newId = () => randomUUID() }: InboxOptions) {
  let items = past;
  let hasNews = false;

  const unread = () => items.filter(({ read_at }) => read_at === null);

  function known(id: string): ToldNotice {
    const item = items.find((each) => each.id === id);
    if (!item)
      throw refuse(404, 'NOTIFICATION_NOT_FOUND', {
        id: 'Notifikasi tidak ditemukan.',
        en: 'There is no such notice.',
      });
    return item;
  }

  /** Marks the unread ones of these notices as read, and returns their number. */
  function markRead(read: readonly ToldNotice[]): number {
    const marked = new Set(read.filter(({ read_at }) => read_at === null));
    const read_at = new Date(now()).toISOString();
    items = items.map((each) => (marked.has(each) ? { ...each, read_at } : each));
    return marked.size;
  }

  return {
    items: () => items,
    /** Adds a notice. `at` is the time of the event, which can be in the past. */
    add(notice: Notice, at: UnixMs = now()): void {
      if (!isWanted(notice.event_key)) return;
      const item = { ...notice, id: newId(toSeconds(at)), created_at: new Date(at).toISOString(), read_at: null };
      const older = items.findIndex(({ created_at }) => created_at <= item.created_at);
      items = items.toSpliced(older < 0 ? items.length : older, 0, item).slice(0, MOST_ITEMS);
      hasNews = true;
      push?.(notice);
    },

    page(filter: InboxFilter, limit: number, offset: number, say: Say): Inbox {
      const wanted = (filter.unread ? unread() : items).filter(
        ({ category }) => !filter.category || category === filter.category,
      );
      const shown = wanted.slice(offset, offset + limit);
      return {
        items: shown.map((item) => ({ ...item, title: say(item.title), body: say(item.body) })),
        unread: unread().length,
      };
    },

    unread: () => unread().length,
    read: (id: string): number => markRead([known(id)]),
    readAll: (): number => markRead(items),
    /**
     * Marks notices as read that the user has read by now. `readingTime` returns when they read one that came at
     * `created`.
     */
    readSince(readingTime: (created: UnixMs) => UnixMs): void {
      items = items.map((each) => {
        const time = readingTime(Date.parse(each.created_at));
        return each.read_at === null && time <= now() ? { ...each, read_at: new Date(time).toISOString() } : each;
      });
    },
    remove(id: string): number {
      const gone = known(id);
      items = items.filter((each) => each !== gone);
      return 1;
    },

    /** Tells open pages once about all notices since the last call. */
    advance(): void {
      if (hasNews) tell({ type: 'alert.fired' });
      hasNews = false;
    },
  };
}
