import type { InboxCategory, NotificationPreferences } from '#records/notifications';
import { callService, type Token } from './callService';
import { notificationPrefsFromWire, notificationPrefsToWire } from './notificationPrefs';

export const getNotificationPreferences = async (token: Token) =>
  notificationPrefsFromWire(await callService('GET /notifications/preferences', { token }));
/** Answers what the service has stored. */
export const saveNotificationPreferences = async (token: Token, preferences: NotificationPreferences) => {
  const body = notificationPrefsToWire(preferences);
  return notificationPrefsFromWire(await callService('PUT /notifications/preferences', { token, body }));
};

export interface InboxFilter {
  readonly limit?: number;
  readonly offset?: number;
  readonly unreadOnly?: boolean;
  readonly category?: InboxCategory;
}

export const listInbox = (token: Token, { limit, offset, unreadOnly, category }: InboxFilter = {}) =>
  callService('GET /notifications/inbox', {
    token,
    query: { limit, offset, unread: unreadOnly ? true : undefined, category },
  });

/** These answer how many notices there are, or were changed. */
export const getUnreadCount = async (token: Token) =>
  (await callService('GET /notifications/unread-count', { token })).unread ?? 0;
export const markInboxRead = async (token: Token, id: string) =>
  (await callService('PATCH /notifications/inbox/{id}/read', { token, path: { id } })).updated ?? 0;
export const markAllInboxRead = async (token: Token) =>
  (await callService('PATCH /notifications/inbox/read-all', { token })).updated ?? 0;
export const deleteInboxItem = async (token: Token, id: string) =>
  (await callService('DELETE /notifications/inbox/{id}', { token, path: { id } })).updated ?? 0;
