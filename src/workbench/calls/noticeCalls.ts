/*
 * Pairs the operations for notifications, push, webhook tokens, referrals and promo cards with
 * sample calls. Most entries expect the body to equal the argument, but some client functions
 * reshape what they get, and there `sends` shows the result: preferences pass through a converter,
 * and a bare channel, code or endpoint is wrapped in an object. The push samples are tied
 * together, since the unsubscribe body is taken from the subscription.
 */
import { notificationPrefsToWire } from '#core/api/notificationPrefs';
import {
  deleteInboxItem,
  getNotificationPreferences,
  getUnreadCount,
  getVapidKey,
  listInbox,
  markAllInboxRead,
  markInboxRead,
  saveNotificationPreferences,
  sendTestNotification,
  subscribePush,
  unsubscribePush,
} from '#core/api/notifications';
import { registerPushDevice } from '#core/api/phone';
import { dismissPromoCard, listPromoCards, trackPromoCard } from '#core/api/promo';
import {
  claimReferralCode,
  getMyReferral,
  getReferralDestination,
  getReferralLedger,
  listReferralPayouts,
  requestReferralPayout,
  setReferralDestination,
} from '#core/api/referral';
import { createWebhookToken, deleteWebhookToken, listWebhookTokens } from '#core/api/webhooks';
import type { OperationCalls } from './OperationCall';
import { notificationPreferences, payoutTarget } from './sampleBodies';

/**
 * Without `as const` the platform would widen to string and lose its literal type 'android'.
 */
const device = { token: 'device', platform: 'android' } as const;
/**
 * The endpoint lies under the reserved `.test` domain, which belongs to no real push service.
 */
const subscription = { endpoint: 'https://push.test/1', keys: { p256dh: 'p', auth: 'a' }, ua: 'workbench' };
/**
 * Taken from the subscription, so subscribing and unsubscribing name the same endpoint even after
 * it is edited.
 */
const endpoint = { endpoint: subscription.endpoint };

export const noticeCalls = {
  'GET /notifications/preferences': { call: getNotificationPreferences },
  'PUT /notifications/preferences': {
    // The argument has the client's form and the body has the wire form. The expected body is
    // computed once, when this module loads, so it follows any change to the converter.
    call: (token) => saveNotificationPreferences(token, notificationPreferences),
    sends: notificationPrefsToWire(notificationPreferences),
  },
  'POST /notifications/test': { call: (token) => sendTestNotification(token, 'inApp'), sends: { channel: 'inApp' } },
  'GET /notifications/inbox': {
    // `unreadOnly` is renamed to `unread` in the query. The offset is 1, not 0, so the parameter
    // has a value that cannot be mistaken for an absent one.
    call: (token) => listInbox(token, { limit: 50, offset: 1, unreadOnly: true, category: 'Trading' }),
    asks: '/notifications/inbox?limit=50&offset=1&unread=true&category=Trading',
  },
  'GET /notifications/unread-count': { call: getUnreadCount },
  'PATCH /notifications/inbox/{id}/read': {
    call: (token) => markInboxRead(token, 'n1'),
    asks: '/notifications/inbox/n1/read',
  },
  'PATCH /notifications/inbox/read-all': { call: markAllInboxRead },
  'DELETE /notifications/inbox/{id}': {
    call: (token) => deleteInboxItem(token, 'n1'),
    asks: '/notifications/inbox/n1',
  },
  'POST /notifications/push/device': { call: (token) => registerPushDevice(token, device), sends: device },
  'GET /notifications/push/vapid-key': { call: getVapidKey },
  'POST /notifications/push/subscribe': { call: (token) => subscribePush(token, subscription), sends: subscription },
  'POST /notifications/push/unsubscribe': {
    // The function takes the endpoint as a plain string and sends it inside an object, hence the
    // different shapes here and in `sends`.
    call: (token) => unsubscribePush(token, endpoint.endpoint),
    sends: endpoint,
  },

  'GET /webhook/tokens': { call: listWebhookTokens },
  'POST /webhook/tokens': { call: (token) => createWebhookToken(token), sends: { label: null } },
  'DELETE /webhook/tokens/{id}': { call: (token) => deleteWebhookToken(token, 't1'), asks: '/webhook/tokens/t1' },

  'GET /referral/me': { call: getMyReferral },
  'POST /referral/claim': { call: (token) => claimReferralCode(token, 'ANN'), sends: { code: 'ANN' } },
  'GET /referral/ledger': { call: getReferralLedger },
  'GET /referral/destination': { call: getReferralDestination },
  'PUT /referral/destination': { call: (token) => setReferralDestination(token, payoutTarget), sends: payoutTarget },
  'POST /referral/payout': { call: requestReferralPayout },
  'GET /referral/payouts': { call: listReferralPayouts },

  'GET /promo/cards': { call: listPromoCards },
  'POST /promo/cards/{id}/dismiss': {
    call: (token) => dismissPromoCard(token, 'alerts'),
    asks: '/promo/cards/alerts/dismiss',
  },
  'POST /promo/cards/{id}/{action}': {
    // Fills both placeholders: 'alerts' for `{id}` and 'seen' for `{action}`. Dismissing has the
    // same path shape but is an operation with a key of its own.
    call: (token) => trackPromoCard(token, 'alerts', 'seen'),
    asks: '/promo/cards/alerts/seen',
  },
} satisfies OperationCalls;
