import { layOver } from '#core/forms/layOver';
import type { PartOfFields } from '#core/forms/PartOfFields';
import {
  type ChannelSetting,
  NOTIFICATION_CHANNELS,
  type NotificationChannel,
  type NotificationPreferences,
} from '#records/notifications';

/** Ticked entries of a list. Each tick is a field of its own, so that two tabs never undo each other's. */
export type Ticks = { readonly [name: string]: true | null };

type Lists = 'channels' | 'events' | 'dailyPricePairs' | 'bigmovePairs';

/** Notification preferences as fields of a form. */
export interface NotificationChoices extends Omit<NotificationPreferences, Lists> {
  readonly channels: Readonly<Record<NotificationChannel, ChannelSetting>>;
  /** The channels on which each event is sent. */
  readonly sentOn: { readonly [event: string]: Ticks };
  readonly dailyPricePairs: Ticks;
  readonly bigmovePairs: Ticks;
}

const OFF: ChannelSetting = { on: false, verified: false, addr: '' };

const ticksOf = (names: readonly string[]): Ticks => Object.fromEntries(names.map((name) => [name, true]));

export function choicesOf(preferences: NotificationPreferences): NotificationChoices {
  const { channels, events, dailyPricePairs, bigmovePairs, ...plain } = preferences;
  return {
    ...plain,
    channels: { inApp: OFF, email: OFF, telegram: OFF, discord: OFF, webhook: OFF, ...channels },
    sentOn: Object.fromEntries(events.map(({ key, levels }) => [key, ticksOf(levels)])),
    dailyPricePairs: ticksOf(dailyPricePairs),
    bigmovePairs: ticksOf(bigmovePairs),
  };
}

/** The ticked names as a list. Names that stay keep their place, new ones come last. */
function listOf<Name extends string>(before: readonly Name[], ticks: Ticks, names: readonly Name[]): readonly Name[] {
  return [...before.filter((name) => ticks[name]), ...names.filter((name) => ticks[name] && !before.includes(name))];
}

export function withChoices(
  stored: NotificationPreferences,
  changes: PartOfFields<NotificationChoices>,
): NotificationPreferences {
  const { sentOn, dailyPricePairs, bigmovePairs, ...plain } = layOver(choicesOf(stored), changes);
  return {
    ...plain,
    events: stored.events.map((event) => ({
      ...event,
      levels: event.locked ? event.levels : listOf(event.levels, sentOn[event.key] ?? {}, NOTIFICATION_CHANNELS),
    })),
    dailyPricePairs: listOf(stored.dailyPricePairs, dailyPricePairs, Object.keys(dailyPricePairs)),
    bigmovePairs: listOf(stored.bigmovePairs, bigmovePairs, Object.keys(bigmovePairs)),
  };
}
