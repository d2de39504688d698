/*
 * Connects the notification preferences and the inbox to the query cache. Preferences are read,
 * changed and saved under one lock shared by the tabs. Inbox mutations work on one or more ids and
 * then invalidate `INBOX`, which covers both the lists and the unread count, so that the two are
 * refreshed together.
 */
import { oneTabAtATime } from '#base/oneTabAtATime';
import {
  deleteInboxItem,
  getNotificationPreferences,
  getUnreadCount,
  type InboxFilter,
  listInbox,
  markAllInboxRead,
  markInboxRead,
  saveNotificationPreferences,
  sendTestNotification,
} from '#core/api/notifications';
import type { PartOfFields } from '#core/forms/PartOfFields';
import { defineMutation } from '#core/query/defineMutation';
import { defineQuery } from '#core/query/defineQuery';
import { toast } from '#core/stores/toastStore';
import { translate } from '#i18n/catalogue';
import type { NotificationChannel } from '#records/notifications';
import { type NotificationChoices, withChoices } from './notificationChoices';

export const notificationPreferencesQuery = () =>
  defineQuery({
    key: ['notifications', 'preferences'],
    fetch: getNotificationPreferences,
    staleTime: 60_000,
    keepPrevious: true,
  });

/** The service stores the record as a whole. It is read first, so that changes by other tabs and devices stay. */
export const saveNotificationPreferencesMutation = defineMutation({
  // The read must stay inside the lock together with the save. With the read outside, two tabs
  // could start from the same record, and the later save would undo the earlier one.
  request: (token, changes: PartOfFields<NotificationChoices>) =>
    oneTabAtATime('notification preferences', async () =>
      saveNotificationPreferences(token, withChoices(await getNotificationPreferences(token), changes)),
    ),
  success: 'aksiBersama.prefNotifTersimpan',
  invalidates: [['notifications', 'preferences']],
  failure: 'aksiGagal.simpanPrefNotif',
  lostAnswer: 'aksiGagal.simpanLagiAman',
});

/**
 * The filter is part of the key, so each filter has its own cache entry. The shorter key in
 * `INBOX` is a prefix that matches them all.
 */
export const inboxQuery = (filter: InboxFilter = {}) =>
  defineQuery({
    key: ['notifications', 'inbox', filter],
    fetch: (token) => listInbox(token, filter),
    staleTime: 30_000,
    poll: 60_000,
    keepPrevious: true,
  });

export const unreadCountQuery = () =>
  defineQuery({
    key: ['notifications', 'unread-count'],
    fetch: getUnreadCount,
    staleTime: 30_000,
    poll: 60_000,
  });

const INBOX = [
  ['notifications', 'inbox'],
  ['notifications', 'unread-count'],
];

/** Sends a request for each id. It fails only after all have been answered. */
async function forEach(ids: readonly string[], request: (id: string) => Promise<unknown>): Promise<void> {
  // `Promise.all` would reject at the first failure, while other requests are still running, and a
  // refetch could then come too early. Of three ids with the second failing, the first and third
  // are still carried out before the error is thrown.
  const outcomes = await Promise.allSettled(ids.map(request));
  // With several failures, the one that comes first in the order of the ids is reported.
  const failed = outcomes.find((outcome) => outcome.status === 'rejected');
  if (failed) throw failed.reason;
}

/** The outcome is shown beside the channel, not in a toast. */
export const testNotificationMutation = defineMutation({
  oneAtATime: (channel: NotificationChannel) => channel,
  request: sendTestNotification,
  invalidates: INBOX,
});

/** Notices that are shown as one are marked as read and deleted together. */
export const markNotificationReadMutation = defineMutation({
  oneAtATime: (ids: readonly string[]) => ids,
  // Some ids may have been marked although the whole fails, so the inbox is listed under
  // `invalidatesAnyway`.
  request: (token, ids) => forEach(ids, (id) => markInboxRead(token, id)),
  invalidatesAnyway: INBOX,
  failure: 'aksiGagal.tandaiNotif',
});
export const deleteNotificationMutation = defineMutation({
  oneAtATime: (ids: readonly string[]) => ids,
  request: (token, ids) => forEach(ids, (id) => deleteInboxItem(token, id)),
  invalidatesAnyway: INBOX,
  failure: 'aksiGagal.hapusNotif',
});
export const markAllNotificationsReadMutation = defineMutation({
  oneAtATime: () => 'inbox',
  request: markAllInboxRead,
  // With a count of 0 nothing was unread, so no message appears.
  succeeded(count) {
    if (count > 0) toast.success(translate('aksiBersama.notifDitandaiTerbaca', { n: count }));
  },
  invalidates: INBOX,
  failure: 'aksiBersama.gagalTandaiNotif',
});
