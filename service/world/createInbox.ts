import { randomUUID } from 'node:crypto';
import type { InboxItem } from '#records/notifications';
import type { UnixMs } from '#records/units';

/** Something that the user should know. */
export type Notice = Omit<InboxItem, 'id' | 'created_at' | 'read_at'>;

/** A user's notices, newest first. */
export function createInbox(now: () => UnixMs) {
  let items: readonly InboxItem[] = [];

  return {
    items: () => items,
    /** The time is given for what happened before anybody looked. */
    add(notice: Notice, at: UnixMs = now()): void {
      items = [{ ...notice, id: randomUUID(), created_at: new Date(at).toISOString(), read_at: null }, ...items];
    },
  };
}
