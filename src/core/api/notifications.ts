/*
 * Handles notification preferences, the inbox and push subscriptions. Preferences pass through a
 * fixed path: `withParts` checks the answer, then `notificationPrefsFromWire` translates it, and
 * saving first translates the other way. The inbox functions that change or count notices reduce
 * the answer to a number, and the remaining ones return it as it comes.
 */
import type { InboxCategory, NotificationChannel, NotificationPreferences } from '#records/notifications';
import type { PartOf } from '#records/operations';
import { callService, type Token } from './callService';
import { notificationPrefsFromWire, notificationPrefsToWire } from './notificationPrefs';
import { withParts } from './withParts';

/** The client saves the whole record, so missing parts would clear the user's choices. */
const CHOICES = ['channels', 'events', 'quiet_hours'] as const;

/**
 * The check comes before the translation, which calls `map` on `events` and has no fallback for
 * the three parts in `CHOICES`.
 */
export const getNotificationPreferences = async (token: Token) =>
  notificationPrefsFromWire(await withParts(callService('GET /notifications/preferences', { token }), ...CHOICES));
/** Answers with what the service has stored. */
export const saveNotificationPreferences = async (token: Token, preferences: NotificationPreferences) => {
  const body = notificationPrefsToWire(preferences);
  // The answer to a save is held to the same rule as a read: if it lacks one of the three parts,
  // the promise rejects, even though the request itself was answered.
  return notificationPrefsFromWire(
    await withParts(callService('PUT /notifications/preferences', { token, body }), ...CHOICES),
  );
};

export interface InboxFilter {
  readonly limit?: number;
  readonly offset?: number;
  /**
   * False means the same as missing: read notices are not filtered out.
   */
  readonly unreadOnly?: boolean;
  readonly category?: InboxCategory;
}

/**
 * `unread` is either true or undefined, so false is not sent. An `offset` of 0 is passed on as it
 * is.
 */
export const listInbox = (token: Token, { limit, offset, unreadOnly, category }: InboxFilter = {}) =>
  callService('GET /notifications/inbox', {
    token,
    query: { limit, offset, unread: unreadOnly ? true : undefined, category },
  });

/** The next four answer with the number of notices that are unread, or were changed. */
export const getUnreadCount = async (token: Token) =>
  (await callService('GET /notifications/unread-count', { token })).unread ?? 0;
/**
 * The answer to marking one notice is a count too. If the field is missing the result is 0,
 * whereas a rejected call stays rejected.
 */
export const markInboxRead = async (token: Token, id: string) =>
  (await callService('PATCH /notifications/inbox/{id}/read', { token, path: { id } })).updated ?? 0;
export const markAllInboxRead = async (token: Token) =>
  (await callService('PATCH /notifications/inbox/read-all', { token })).updated ?? 0;
export const deleteInboxItem = async (token: Token, id: string) =>
  (await callService('DELETE /notifications/inbox/{id}', { token, path: { id } })).updated ?? 0;

export const sendTestNotification = (token: Token, channel: NotificationChannel) =>
  callService('POST /notifications/test', { token, body: { channel } });

/** The browser needs this key to create the address that the service pushes to. */
export const getVapidKey = (token: Token) => callService('GET /notifications/push/vapid-key', { token });
export const subscribePush = (token: Token, body: PartOf<'POST /notifications/push/subscribe', 'body'>) =>
  callService('POST /notifications/push/subscribe', { token, body });
/**
 * The endpoint alone tells the service which subscription to end.
 */
export const unsubscribePush = (token: Token, endpoint: string) =>
  callService('POST /notifications/push/unsubscribe', { token, body: { endpoint } });
