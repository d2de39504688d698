/*
 * Draws one event as a table row: its name and description in the heading cell, then a checkbox
 * for each channel. What a checkbox shows depends on three things together, namely the ticks of
 * the event, whether the channel is on and whether the event is locked. The row holds no state and
 * reports a change through onChange.
 */
import { Lock } from 'lucide-react';
import type { ReactNode } from 'react';
import type { NotificationChoices, Ticks } from '#core/data/notificationChoices';
import { useTranslate } from '#i18n/useTranslate';
import type { NotificationPreferences } from '#records/notifications';
import { Checkbox } from '#ui/Checkbox';
import { classes } from '#ui/classes';
import { Icon } from '#ui/Icon';
import { CHANNELS } from './channels';

interface EventRowProps {
  readonly event: NotificationPreferences['events'][number];
  /** Channels that the event is sent to. */
  readonly ticks: Ticks;
  readonly channels: NotificationChoices['channels'];
  readonly isKnown: boolean;
  /**
   * Receives the one channel that was switched, not all ticks. Its value is true when ticked and
   * null, not false, when cleared.
   */
  readonly onChange: (ticks: Ticks) => void;
  /** Extra settings of the event. */
  readonly children: ReactNode;
}

export function EventRow({ event, ticks, channels, isKnown, onChange, children }: EventRowProps) {
  const t = useTranslate();
  const { l, d, critical, locked } = event;
  const name = t(l);
  return (
    <tr className={classes('event', critical && 'critical')}>
      <th scope="row">
        <span className="row">
          {name}
          {critical && (
            <span className="lock" title={t('notif.criticalEventTitle')}>
              <Icon of={Lock} size="s" />
              <span className="vh">{t('notif.criticalEventTitle')}</span>
            </span>
          )}
        </span>
        <span className="hint">{t(d)}</span>
        {children}
      </th>
      {CHANNELS.map(({ key, text }) => {
        const channel = t(`notifSettings.chan${text}Label`);
        // A locked event ignores its ticks and follows the channel: ticked wherever the channel is
        // on. Other events need an explicit true, so a null or absent tick shows as cleared.
        const isTicked = locked ? channels[key].on : ticks[key] === true;
        // A channel that is off disables its box but keeps the tick visible, so the user sees what
        // will apply once the channel is on again.
        const isOff = locked || !channels[key].on;
        // Called only when the box is off for one of these two reasons. Locked comes first, so a
        // locked event gives that reason even if its channel is off as well.
        const why = () => (locked ? t('notif.alwaysSent') : t('notif.channelOff', { channel }));
        // Names the action that a click would have, which is the opposite of the present state.
        const does = isTicked ? 'notif.toggleEventDisable' : 'notif.toggleEventEnable';
        return (
          <td key={key}>
            <Checkbox
              aria-label={t(does, { channel, event: name })}
              disabled={isOff || !isKnown}
              title={isOff ? why() : undefined}
              checked={isTicked}
              onChange={(isWanted) => onChange({ [key]: isWanted || null })}
            />
          </td>
        );
      })}
    </tr>
  );
}
