import { at, isObject } from '#base/jsonText';
import type { ChannelSetting, NotificationChannel, WireNotificationPreferences } from '#records/notifications';
import { invalidField } from '#service/readAmount';

type EventSetting = WireNotificationPreferences['events'][number];

/** Which events there are, by category: `!` marks an important one, `!!` one that is always sent, `-` one that is off. */
const EVENTS: readonly (readonly [category: string, keys: string])[] = [
  ['Trading', 'fill tp liq! deviate'],
  ['Bots', 'botStop botEntry botExit breaker!! botError!! botLiq!! botLiquidated!! botCleanupLeftover!! filter rebal'],
  ['Alerts', 'alert price news zoneWatch regime wlDaily- wlBigmove-'],
  ['Trading', 'funding-'],
  ['Security', 'login apikey'],
  ['Account', 'digest-'],
];

function eventSetting(cat: string, marked: string): EventSetting {
  const key = marked.replace(/\W/g, '');
  // Their texts were written when proximity alerts were the only ones.
  const name = key === 'alert' ? 'proximity' : key;
  const text = `notifSettings.evt${name.charAt(0).toUpperCase()}${name.slice(1)}`;
  return {
    key,
    cat,
    label: `${text}Label`,
    description: `${text}Desc`,
    levels: marked.endsWith('-') ? [] : ['inApp'],
    critical: marked.includes('!'),
    locked: marked.endsWith('!!'),
  };
}

/** Whether a value has the form of another: a list, a record, or a plain value of its kind. */
function isLike(value: unknown, other: unknown): boolean {
  if (Array.isArray(other)) return Array.isArray(value);
  if (typeof other !== 'object') return typeof value === typeof other;
  return isObject(value);
}

const off: ChannelSetting = { on: false, verified: false, addr: '' };

const atStart = (email: string): WireNotificationPreferences => ({
  channels: {
    inApp: { on: true, verified: true, addr: 'session' },
    email: { on: false, verified: true, addr: email },
    telegram: off,
    discord: off,
    webhook: off,
  },
  events: EVENTS.flatMap(([category, keys]) => keys.split(' ').map((key) => eventSetting(category, key))),
  quiet_hours: { on: false, from: '22:00', to: '07:00', critical: true },
  digest_time: '08:00',
  rate_limit: 0,
  daily_price_pairs: [],
  daily_price_time: '08:00',
  bigmove_pairs: [],
  bigmove_pct: 10,
  funding_threshold: 0.1,
});

/** What a user wants to hear of, and where. */
export function createNotificationSettings(email: string) {
  let settings = atStart(email);

  const channel = (name: NotificationChannel): ChannelSetting => settings.channels[name] ?? off;

  return {
    get: () => settings,
    channel,
    /** Only the service says whether an address is checked; events that are always sent stay as they are. */
    save(wanted: WireNotificationPreferences): WireNotificationPreferences {
      for (const [name, kept] of Object.entries(settings)) {
        if (!isLike(at(wanted, name), kept)) throw invalidField(name, 'Is not as it is kept');
      }
      if (!wanted.events.every((each) => isObject(each) && Array.isArray(each.levels)))
        throw invalidField('events', 'Must hold events');
      const channels = Object.entries(settings.channels).map(([name, kept]) => {
        const sent = Object.entries(wanted.channels).find(([each]) => each === name)?.[1];
        const addr = kept.verified ? kept.addr : (sent?.addr ?? kept.addr);
        return [name, { on: sent?.on ?? kept.on, verified: kept.verified, addr }] as const;
      });
      const events = settings.events.map((kept) => {
        const sent = wanted.events.find(({ key }) => key === kept.key);
        return sent && !kept.locked ? { ...kept, levels: sent.levels } : kept;
      });
      settings = { ...settings, ...wanted, channels: Object.fromEntries(channels), events };
      return settings;
    },
    /** Whether an event goes to the inbox. Those without a setting of their own always do. */
    wantsInApp(eventKey: string): boolean {
      const event = settings.events.find(({ key }) => key === eventKey);
      return !event || event.locked === true || (channel('inApp').on && event.levels.includes('inApp'));
    },
  };
}
