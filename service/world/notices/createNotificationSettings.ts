import { at, isObject } from '#base/jsonText';
import { DEFAULT_NOTIFICATION_PREFERENCES } from '#records/defaultNotificationPreferences';
import type { ChannelSetting, NotificationChannel, WireNotificationPreferences } from '#records/notifications';
import { invalidField } from '#service/invalidValue';
import type { Person } from '#service/people/people';

/**
 * Whether a value has the shape of another one: a list, an object with the same fields, or a value of the same type.
 */
function isLike(value: unknown, other: unknown): boolean {
  if (Array.isArray(other)) return Array.isArray(value);
  if (!isObject(other)) return typeof value === typeof other;
  return Object.entries(other).every(([name, part]) => isLike(at(value, name), part));
}

const off: ChannelSetting = { on: false, verified: false, addr: '' };

const isSetting = (value: unknown): value is ChannelSetting => isLike(value, off);

/** Verified addresses of a user, by channel. */
function checkedAddresses({ profile, telegram }: Person): ReadonlyMap<string, string> {
  const addresses = new Map([['inApp', 'session']]);
  if (profile.email_verified) addresses.set('email', profile.email);
  if (telegram) addresses.set('telegram', `@${telegram.username}`);
  return addresses;
}

/** A user's settings for notices: which events, and through which channels. */
export function createNotificationSettings(owner: () => Person) {
  let settings = DEFAULT_NOTIFICATION_PREFERENCES;

  function get(): WireNotificationPreferences {
    const checked = checkedAddresses(owner());
    const channels = Object.entries(settings.channels).map(
      ([name, { on, addr }]) => [name, { on, verified: checked.has(name), addr: checked.get(name) ?? addr }] as const,
    );
    return { ...settings, channels: Object.fromEntries(channels) };
  }

  const channel = (name: NotificationChannel): ChannelSetting => get().channels[name] ?? off;

  return {
    get,
    channel,
    /** Saves the settings. Locked events stay as they are. */
    save(wanted: WireNotificationPreferences): WireNotificationPreferences {
      const { channels: keptChannels, ...others } = settings;
      for (const [name, kept] of Object.entries(others)) {
        if (!isLike(at(wanted, name), kept)) throw invalidField(name, 'Is not as it is kept');
      }
      if (!wanted.events.every((each) => isObject(each) && Array.isArray(each.levels)))
        throw invalidField('events', 'Must hold events');
      const checked = checkedAddresses(owner());
      const channels = Object.entries(keptChannels).map(([name, kept]) => {
        const sent = at(wanted, 'channels', name);
        if (!isSetting(sent)) return [name, kept] as const;
        return [name, { ...sent, addr: checked.has(name) ? kept.addr : sent.addr }] as const;
      });
      const events = settings.events.map((kept) => {
        const sent = wanted.events.find(({ key }) => key === kept.key);
        return sent && !kept.locked ? { ...kept, levels: sent.levels } : kept;
      });
      settings = { ...settings, ...wanted, channels: Object.fromEntries(channels), events };
      return get();
    },
    /** Whether an event goes to the inbox. Events without a setting always do. */
    wantsInApp(eventKey: string): boolean {
      const event = settings.events.find(({ key }) => key === eventKey);
      return !event || event.locked === true || (channel('inApp').on && event.levels.includes('inApp'));
    },
  };
}
