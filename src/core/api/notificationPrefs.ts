/*
 * Translates notification preferences between the field names of the service and those of the
 * client. The two functions mirror each other, so a new field belongs in both, or it gets lost on
 * the way.
 */
import type { NotificationPreferences, WireNotificationPreferences } from '#records/notifications';

/**
 * `??` replaces only null or missing values: a stored `bigmove_pct` of 0 stays 0, a missing one
 * becomes 10. `events` has no fallback, and `map` would throw without it.
 */
export const notificationPrefsFromWire = (wire: WireNotificationPreferences): NotificationPreferences => ({
  channels: wire.channels,
  events: wire.events.map(({ label, description, ...event }) => ({ ...event, l: label, d: description })),
  quietHours: wire.quiet_hours,
  digestTime: wire.digest_time,
  rateLimit: wire.rate_limit,
  dailyPricePairs: wire.daily_price_pairs ?? [],
  dailyPriceTime: wire.daily_price_time ?? '08:00',
  bigmovePairs: wire.bigmove_pairs ?? [],
  bigmovePct: wire.bigmove_pct ?? 10,
  fundingThreshold: wire.funding_threshold ?? 0.1,
});

export const notificationPrefsToWire = (preferences: NotificationPreferences): WireNotificationPreferences => ({
  channels: preferences.channels,
  events: preferences.events.map(({ l, d, ...event }) => ({ ...event, label: l, description: d })),
  quiet_hours: preferences.quietHours,
  digest_time: preferences.digestTime,
  rate_limit: preferences.rateLimit,
  daily_price_pairs: preferences.dailyPricePairs,
  daily_price_time: preferences.dailyPriceTime,
  bigmove_pairs: preferences.bigmovePairs,
  bigmove_pct: preferences.bigmovePct,
  funding_threshold: preferences.fundingThreshold,
});
