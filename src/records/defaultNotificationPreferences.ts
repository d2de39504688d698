import type { ChannelSetting, WireNotificationPreferences } from './notifications';

type EventSetting = WireNotificationPreferences['events'][number];

/**
 * Events by category. `!` marks an important event, `!!` one that can't be switched off, `-` one that is off by
 * default.
 */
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
  // The texts of the event `alert` are called `evtProximity…`, after the only alerts that existed when they were
  // written.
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

const off: ChannelSetting = { on: false, verified: false, addr: '' };

/** Settings of a new user. Clients also show them until the user's own are loaded. */
export const DEFAULT_NOTIFICATION_PREFERENCES: WireNotificationPreferences = {
  channels: {
    inApp: { on: true, verified: true, addr: 'session' },
    email: off,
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
};
