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

const device = { token: 'device', platform: 'android' } as const;
const subscription = { endpoint: 'https://push.test/1', keys: { p256dh: 'p', auth: 'a' }, ua: 'workbench' };
const endpoint = { endpoint: subscription.endpoint };

export const noticeCalls = {
  'GET /notifications/preferences': { call: getNotificationPreferences, asks: '/notifications/preferences' },
  'PUT /notifications/preferences': {
    call: (token) => saveNotificationPreferences(token, notificationPreferences),
    asks: '/notifications/preferences',
    sends: notificationPrefsToWire(notificationPreferences),
  },
  'POST /notifications/test': {
    call: (token) => sendTestNotification(token, 'inApp'),
    asks: '/notifications/test',
    sends: { channel: 'inApp' },
  },
  'GET /notifications/inbox': {
    call: (token) => listInbox(token, { limit: 50, unreadOnly: true, category: 'Trading' }),
    asks: '/notifications/inbox?limit=50&unread=true&category=Trading',
  },
  'GET /notifications/unread-count': { call: getUnreadCount, asks: '/notifications/unread-count' },
  'PATCH /notifications/inbox/{id}/read': {
    call: (token) => markInboxRead(token, 'n1'),
    asks: '/notifications/inbox/n1/read',
  },
  'PATCH /notifications/inbox/read-all': { call: markAllInboxRead, asks: '/notifications/inbox/read-all' },
  'DELETE /notifications/inbox/{id}': {
    call: (token) => deleteInboxItem(token, 'n1'),
    asks: '/notifications/inbox/n1',
  },
  'POST /notifications/push/device': {
    call: (token) => registerPushDevice(token, device),
    asks: '/notifications/push/device',
    sends: device,
  },
  'GET /notifications/push/vapid-key': {
    call: getVapidKey,
    asks: '/notifications/push/vapid-key',
  },
  'POST /notifications/push/subscribe': {
    call: (token) => subscribePush(token, subscription),
    asks: '/notifications/push/subscribe',
    sends: subscription,
  },
  'POST /notifications/push/unsubscribe': {
    call: (token) => unsubscribePush(token, endpoint.endpoint),
    asks: '/notifications/push/unsubscribe',
    sends: endpoint,
  },

  'GET /webhook/tokens': { call: listWebhookTokens, asks: '/webhook/tokens' },
  'POST /webhook/tokens': {
    call: (token) => createWebhookToken(token),
    asks: '/webhook/tokens',
    sends: { label: null },
  },
  'DELETE /webhook/tokens/{id}': { call: (token) => deleteWebhookToken(token, 't1'), asks: '/webhook/tokens/t1' },

  'GET /referral/me': { call: getMyReferral, asks: '/referral/me' },
  'POST /referral/claim': {
    call: (token) => claimReferralCode(token, 'ANN'),
    asks: '/referral/claim',
    sends: { code: 'ANN' },
  },
  'GET /referral/ledger': { call: getReferralLedger, asks: '/referral/ledger' },
  'GET /referral/destination': { call: getReferralDestination, asks: '/referral/destination' },
  'PUT /referral/destination': {
    call: (token) => setReferralDestination(token, payoutTarget),
    asks: '/referral/destination',
    sends: payoutTarget,
  },
  'POST /referral/payout': { call: requestReferralPayout, asks: '/referral/payout' },
  'GET /referral/payouts': { call: listReferralPayouts, asks: '/referral/payouts' },

  'GET /promo/cards': { call: listPromoCards, asks: '/promo/cards' },
  'POST /promo/cards/{id}/dismiss': {
    call: (token) => dismissPromoCard(token, 'alerts'),
    asks: '/promo/cards/alerts/dismiss',
  },
  'POST /promo/cards/{id}/{action}': {
    call: (token) => trackPromoCard(token, 'alerts', 'seen'),
    asks: '/promo/cards/alerts/seen',
  },
} satisfies OperationCalls;
