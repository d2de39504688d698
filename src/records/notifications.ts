/*
 * Describes the notification settings, the inbox and the registration of devices for push
 * messages. Settings exist in two shapes, the service's and the client's, which share the types of
 * channels, quiet hours and events. `NotificationOperations` uses only the service's shape, so the
 * client's has to be converted before it is sent.
 */
import type { Unread } from './operation';
import type { ClockText, IsoTime, Percent } from './units';

/**
 * `as const` keeps the literal names, from which `NotificationChannel` is derived. A channel added
 * here also becomes a possible key of `Channels` and a value allowed in `levels`.
 */
export const NOTIFICATION_CHANNELS = ['inApp', 'email', 'telegram', 'discord', 'webhook'] as const;

export type NotificationChannel = (typeof NOTIFICATION_CHANNELS)[number];

export interface ChannelSetting {
  readonly on: boolean;
  /** Only the service changes this. */
  readonly verified: boolean;
  readonly addr: string;
}

export interface QuietHours {
  readonly on: boolean;
  readonly from: ClockText;
  readonly to: ClockText;
  /** Whether important events are sent during quiet hours, too. */
  readonly critical: boolean;
}

interface EventSetting {
  readonly key: string;
  readonly cat: string;
  /** Channels that the event is sent on. */
  readonly levels: readonly NotificationChannel[];
  readonly critical?: boolean;
  readonly locked?: boolean;
}

/**
 * A channel may be missing, so handle undefined before reading `on` or `verified`.
 */
type Channels = { readonly [Channel in NotificationChannel]?: ChannelSetting };

export interface WireNotificationPreferences {
  readonly channels: Channels;
  readonly events: readonly (EventSetting & { readonly label: string; readonly description: string })[];
  readonly quiet_hours: QuietHours;
  readonly digest_time: ClockText;
  /** Notifications per minute; 0 for no limit. */
  readonly rate_limit: number;
  /**
   * This and the four fields below may be absent or null here, but are required in
   * `NotificationPreferences`. A conversion has to supply a value for each.
   */
  readonly daily_price_pairs?: readonly string[] | null;
  readonly daily_price_time?: ClockText | null;
  readonly bigmove_pairs?: readonly string[] | null;
  readonly bigmove_pct?: Percent | null;
  readonly funding_threshold?: Percent | null;
}

/**
 * `WireNotificationPreferences` in the client's format. `l` and `d` are the text keys of an event's label and
 * description.
 */
export interface NotificationPreferences {
  readonly channels: Channels;
  /**
   * Label and description are replaced by text keys, so going back to the service's format needs
   * the texts again under `label` and `description`.
   */
  readonly events: readonly (EventSetting & { readonly l: string; readonly d: string })[];
  readonly quietHours: QuietHours;
  readonly digestTime: ClockText;
  readonly rateLimit: number;
  readonly dailyPricePairs: readonly string[];
  readonly dailyPriceTime: ClockText;
  readonly bigmovePairs: readonly string[];
  readonly bigmovePct: Percent;
  readonly fundingThreshold: Percent;
}

export type InboxCategory = 'Trading' | 'Bots' | 'Alerts' | 'Security' | 'Account';

export interface InboxItem {
  readonly id: string;
  readonly category: InboxCategory;
  readonly title: string;
  readonly body: string;
  readonly level: string;
  readonly event_key: string;
  /** Null while unread. */
  readonly read_at: IsoTime | null;
  readonly created_at: IsoTime;
  /**
   * The values are unknown because nothing here vouches for their form. Check that `url` is a
   * string, for example, before using it as one.
   */
  readonly meta?: {
    readonly url?: unknown;
    readonly symbol?: unknown;
    readonly exchange?: unknown;
    readonly detail?: unknown;
    /** Figures of a daily summary. */
    readonly ringkas?: unknown;
  } | null;
}

export interface Inbox {
  readonly items: readonly InboxItem[];
  readonly unread: number;
}

/**
 * The count may be missing, so don't take its absence for 0 changed items.
 */
type Updated = { readonly updated?: number };

export interface NotificationOperations {
  'GET /notifications/preferences': { answer: WireNotificationPreferences };
  'PUT /notifications/preferences': { answer: WireNotificationPreferences; body: WireNotificationPreferences };
  'POST /notifications/test': { answer: Unread; body: { readonly channel: NotificationChannel } };
  'GET /notifications/inbox': {
    answer: Inbox;
    query: {
      readonly limit?: number;
      readonly offset?: number;
      /**
       * Only true is allowed: to get read items as well, leave the parameter out instead of
       * sending false.
       */
      readonly unread?: true;
      readonly category?: InboxCategory;
    };
  };
  'GET /notifications/unread-count': { answer: { readonly unread?: number } };
  'PATCH /notifications/inbox/{id}/read': { answer: Updated };
  'PATCH /notifications/inbox/read-all': { answer: Updated };
  'DELETE /notifications/inbox/{id}': { answer: Updated };
  /** Registers the phone's token for push messages. */
  'POST /notifications/push/device': {
    answer: Unread;
    body: { readonly token: string; readonly platform: 'android' };
  };
  'GET /notifications/push/vapid-key': { answer: { readonly publicKey: string; readonly enabled: boolean } };
  'POST /notifications/push/subscribe': {
    answer: Unread;
    body: {
      readonly endpoint: string;
      readonly keys: { readonly p256dh: string; readonly auth: string };
      readonly ua: string;
    };
  };
  'POST /notifications/push/unsubscribe': { answer: Unread; body: { readonly endpoint: string } };
}
