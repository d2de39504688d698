import { useTranslate } from '#i18n/useTranslate';
import type { NotificationPreferences } from '#records/notifications';
import { AfterPainting } from '#ui/AfterPainting';
import { classes } from '#ui/classes';
import { Icon } from '#ui/Icon';
import { CHANNELS } from './channels';
import { EventExtras } from './EventExtras';
import { EventRow } from './EventRow';
import type { FormPart } from './useNotificationForm';
import './eventMatrix.css';

/** So many categories fill a screen. */
const IN_SIGHT = 2;

interface EventMatrixProps extends FormPart {
  readonly events: NotificationPreferences['events'];
}

/** Events are the rows, channels the columns: the switch above a column rules what is below. */
export function EventMatrix({ events, ...form }: EventMatrixProps) {
  const t = useTranslate();
  const { channels, sentOn } = form.values;
  const categories = [...new Set(events.map(({ cat }) => cat))];
  const rowsOf = (category: string) => (
    <tbody key={category}>
      <tr className="category">
        <th scope="rowgroup" colSpan={CHANNELS.length + 1}>
          {category}
        </th>
      </tr>
      {events
        .filter(({ cat }) => cat === category)
        .map((event) => (
          <EventRow
            key={event.key}
            event={event}
            ticks={sentOn[event.key] ?? {}}
            channels={channels}
            isKnown={form.isKnown}
            onChange={(ticks) => form.change({ sentOn: { [event.key]: ticks } })}
          >
            <EventExtras event={event.key} {...form} />
          </EventRow>
        ))}
    </tbody>
  );
  return (
    <table className="event-matrix">
      <caption className="vh">
        {t('notif.eventsTitle')}: {t('notif.eventsSub')}
      </caption>
      <thead>
        <tr>
          <th scope="col">{t('notif.emEvent')}</th>
          {CHANNELS.map(({ key, sign, icon, label }) => (
            <th key={key} scope="col" className={classes('channel', key, channels[key].on && 'on')}>
              <span className="row">
                <span className="vh">{sign}</span>
                <Icon of={icon} size="s" />
                <span className="name">{t(label)}</span>
              </span>
            </th>
          ))}
        </tr>
      </thead>
      {categories.slice(0, IN_SIGHT).map(rowsOf)}
      <AfterPainting>{categories.slice(IN_SIGHT).map(rowsOf)}</AfterPainting>
    </table>
  );
}
