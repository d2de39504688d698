/*
 * Defines what the app reads and changes about alerts through the alerts API. Every query key
 * begins with 'alerts', and every mutation invalidates that root, so a single change makes the
 * lists, events, progressions and news matches stale together. A new query needs the same root to
 * be refreshed with them. A query whose input is not there yet gets null in place of a fetch
 * function.
 */
import {
  createAlert,
  createProximityAlert,
  deleteAlert,
  getAlertProgression,
  getNewsMatches,
  listAlertEvents,
  listAlerts,
  toggleAlert,
  updateAlert,
} from '#core/api/alerts';
import { defineMutation } from '#core/query/defineMutation';
import { defineQuery } from '#core/query/defineQuery';
import type { AlertPatch, AlertType } from '#records/alerts';

export const alertsQuery = (type?: AlertType) =>
  defineQuery({
    key: ['alerts', 'list', type],
    fetch: async (token) => {
      const { items } = await listAlerts(token, type);
      // The service may leave out the type of a price alert.
      return { items: items?.map((alert) => ({ ...alert, type: alert.type ?? 'price' })) };
    },
    staleTime: 15_000,
    poll: 30_000,
  });

/**
 * The limit is part of the key, so readers that want 50 and 100 events have separate entries and
 * poll separately.
 */
export const alertEventsQuery = (limit = 50) =>
  defineQuery({
    key: ['alerts', 'events', limit],
    fetch: (token) => listAlertEvents(token, undefined, limit),
    staleTime: 2_000,
    poll: 5_000,
  });

/** Takes the `alert_id` of a fired event. */
export const alertProgressionQuery = (alertId?: string | null, limit = 500) =>
  defineQuery({
    key: ['alerts', 'progression', alertId, limit],
    fetch: alertId ? (token) => getAlertProgression(token, alertId, limit) : null,
    staleTime: 10_000,
  });

/**
 * Drops empty keywords first, so ['btc', ''] asks for 'btc', and [''] asks nothing. The order of
 * the words counts in the key: 'btc,eth' and 'eth,btc' are cached apart. `active` is not in the
 * key, so switching it off stops the fetching but still points to the same cached matches.
 */
export const alertNewsMatchesQuery = (keywords: readonly string[], symbol = '', active = true) => {
  const words = keywords.filter(Boolean);
  return defineQuery({
    key: ['alerts', 'news-matches', words.join(','), symbol],
    fetch: active && words.length > 0 ? (token) => getNewsMatches(token, words, symbol) : null,
    staleTime: 60_000,
    poll: 120_000,
    keepPrevious: true,
  });
};

export const createAlertMutation = defineMutation({
  // The whole alert identifies the request, so two alerts that differ in one field do not get in
  // each other's way.
  oneAtATime: (alert) => alert,
  request: createAlert,
  success: 'aksiBersama.alertDibuat',
  invalidates: [['alerts']],
  failure: 'aksiGagal.buatAlert',
});
export const createProximityAlertMutation = defineMutation({
  oneAtATime: (alert) => alert,
  request: createProximityAlert,
  success: 'aksiBersama.proximityAlertDibuat',
  invalidates: [['alerts']],
  failure: 'aksiGagal.buatProximityAlert',
});

interface AlertSwitch {
  readonly alertId: string;
  readonly enabled: boolean;
}
interface AlertChange {
  readonly alertId: string;
  readonly body: AlertPatch;
}

export const toggleAlertMutation = defineMutation({
  request: (token, { alertId, enabled }: AlertSwitch) => toggleAlert(token, alertId, enabled),
  invalidates: [['alerts']],
  failure: 'aksiGagal.toggleAlert',
});
export const updateAlertMutation = defineMutation({
  request: (token, { alertId, body }: AlertChange) => updateAlert(token, alertId, body),
  success: 'aksiBersama.alertDiperbarui',
  invalidates: [['alerts']],
  failure: 'aksiGagal.editAlert',
});
export const deleteAlertMutation = defineMutation({
  oneAtATime: (id: string) => id,
  request: deleteAlert,
  success: 'aksiBersama.alertDihapus',
  invalidates: [['alerts']],
  failure: 'aksiGagal.hapusAlert',
});
