/*
 * Lays out the whole notification panel and owns the form that its parts share. The parts get the
 * form's values and its change function, so an edit in one of them shows at once in the others and
 * in the totals at the top, and the save bar stores or resets them together. The list of events
 * comes from a query of its own. Push rows appear only where the platform supports them.
 */
import { notificationPreferencesQuery } from '#core/data/notifications';
import { isNativeApp } from '#core/phone/nativeBridge';
import { isWebPushSupported } from '#core/push/webPush';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { AfterPainting } from '#ui/AfterPainting';
import { Figure } from '#ui/Figure';
import { SettingsHead } from '#ui/SettingsHead';
import { Stat } from '#ui/Stat';
import { BrowserPush } from './BrowserPush';
import { ChannelCards } from './ChannelCards';
import { CHANNELS } from './channels';
import { EventMatrix } from './EventMatrix';
import { PhonePush } from './PhonePush';
import { SaveBar } from './SaveBar';
import { Schedule } from './Schedule';
import { AT_FIRST, useNotificationForm } from './useNotificationForm';
import './notificationSettings.css';

/** Panel for notifications: events, channels and times. */
export default function NotificationSettingsPanel() {
  const t = useTranslate();
  // Called once here and spread into the parts. If a part called the hook itself, it could hold
  // edits that the save bar doesn't see.
  const form = useNotificationForm();
  // Falls back to the initial record until the query has data, so the panel can draw at once.
  const { events } = useServiceQuery(notificationPreferencesQuery()).data ?? AT_FIRST;
  const { channels, sentOn, quietHours } = form.values;
  // One true tick is enough. Cleared ticks are null and don't count, and an event without an entry
  // gives an empty list: { telegram: null } is not sent, { telegram: true } is.
  const isSent = (event: string) => Object.values(sentOn[event] ?? {}).includes(true);
  return (
    <div className="plate notification-settings">
      <SettingsHead
        title={t('notif.title')}
        desc={t('notif.heroDesc')}
        end={
          <>
            <Stat label={t('notif.statActiveChannels')} size="l">
              {CHANNELS.filter(({ key }) => channels[key].on).length}
              <span className="mu"> / {CHANNELS.length}</span>
            </Stat>
            <Stat label={t('notif.eventsTitle')} size="l">
              {events.filter(({ key }) => isSent(key)).length}
              <span className="mu"> / {events.length}</span>
            </Stat>
            <Stat label={t('notif.quietHoursTitle')} size="l">
              {quietHours.on ? (
                <Figure className="up" text={`${quietHours.from}–${quietHours.to}`} />
              ) : (
                <span className="mu">{t('notif.quietOff')}</span>
              )}
            </Stat>
          </>
        }
      />
      <ChannelCards {...form} />
      {isNativeApp() && <PhonePush />}
      {isWebPushSupported() && <BrowserPush />}
      <EventMatrix {...form} events={events} />
      <AfterPainting>
        <Schedule {...form} />
      </AfterPainting>
      <SaveBar {...form} />
    </div>
  );
}
