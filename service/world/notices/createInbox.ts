import { randomUUID } from 'node:crypto';
import type { Inbox, InboxCategory, InboxItem } from '#records/notifications';
import type { UnixMs } from '#records/units';
import { refuse } from '#service/http';

/** Something that the user should know. */
export type Notice = Omit<InboxItem, 'id' | 'created_at' | 'read_at'>;

interface InboxOptions {
  readonly now: () => UnixMs;
  /** Whether the user wants to read of such events here. */
  readonly isWanted: (eventKey: string) => boolean;
  readonly tell: (event: { readonly type: 'alert.fired' }) => void;
}

interface InboxFilter {
  readonly unread?: boolean;
  readonly category?: InboxCategory | undefined;
}

const MOST_ITEMS = 1000;

/** A user's notices, newest first. */
export function createInbox({ now, isWanted, tell }: InboxOptions) {
  let items: readonly InboxItem[] = [];
  let hasNews = false;

  const unread = () => items.filter(({ read_at }) => read_at === null);

  function known(id: string): InboxItem {
    const item = items.find((each) => each.id === id);
    if (!item) throw refuse(404, 'NOTIFICATION_NOT_FOUND', 'Notifikasi tidak ditemukan.');
    return item;
  }

  /** Marks what is unread among these and answers how many that were. */
  function markRead(read: readonly InboxItem[]): number {
    const marked = new Set(read.filter(({ read_at }) => read_at === null));
    const read_at = new Date(now()).toISOString();
    items = items.map((each) => (marked.has(each) ? { ...each, read_at } : each));
    return marked.size;
  }

  return {
    items: () => items,
    /** The time is given for what happened before anybody looked. */
    add(notice: Notice, at: UnixMs = now()): void {
      if (!isWanted(notice.event_key)) return;
      const item = { ...notice, id: randomUUID(), created_at: new Date(at).toISOString(), read_at: null };
      const older = items.findIndex(({ created_at }) => created_at <= item.created_at);
      items = items.toSpliced(older < 0 ? items.length : older, 0, item).slice(0, MOST_ITEMS);
      hasNews = true;
    },

    page(filter: InboxFilter, limit: number, offset: number): Inbox {
      const wanted = (filter.unread ? unread() : items).filter(
        ({ category }) => !filter.category || category === filter.category,
      );
      return { items: wanted.slice(offset, offset + limit), unread: unread().length };
    },

    unread: () => unread().length,
    read: (id: string): number => markRead([known(id)]),
    readAll: (): number => markRead(items),
    /** As somebody does who has not looked since. */
    readUntil: (time: UnixMs): number => markRead(items.filter(({ created_at }) => Date.parse(created_at) < time)),
    remove(id: string): number {
      const gone = known(id);
      items = items.filter((each) => each !== gone);
      return 1;
    },

    /** Open pages hear once of all that has come since the last call. */
    advance(): void {
      if (hasNews) tell({ type: 'alert.fired' });
      hasNews = false;
    },
  };
}
