/*
 * Builds the table in which each event has a row and each channel a column, with the rows grouped
 * by category. The ticks and the channel states come from the shared form, and a changed tick goes
 * back to it under the key of its event. To keep the first paint short, the first events are drawn
 * at once and the others are handed to AfterPainting within their own category.
 */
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

/** Number of rows that fill a screen. */
const VISIBLE_ROWS = 10;

interface EventMatrixProps extends FormPart {
  readonly events: NotificationPreferences['events'];
}

/** Table of events and channels. The card above a column switches its whole channel. */
export function EventMatrix({ events, ...form }: EventMatrixProps) {
  const t = useTranslate();
  const { channels, sentOn } = form.values;
  // A Set keeps insertion order, so the categories appear in the order in which the events first
  // mention them.
  const categories = [...new Set(events.map(({ cat }) => cat))];
  // An event without stored ticks gets an empty object, so its row starts with none ticked. The
  // extra fields are passed as children and end up in the heading cell of the row.
  const rowOf = (event: (typeof events)[number]) => (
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
  );
  // Counts over the whole list, not per category. With 8 events in one category followed by 4 in a
  // second, the first category is drawn in full, and the second draws 2 at once and 2 later.
  const first = new Set(events.slice(0, VISIBLE_ROWS));
  const bodyOf = (category: string) => {
    const own = events.filter(({ cat }) => cat === category);
    // The Set compares by identity. This works because both lists are filtered or sliced from the
    // same events array; copied events would all count as later.
    const later = own.filter((event) => !first.has(event));
    return (
      <tbody key={category}>
        <tr className="category">
          <th scope="rowgroup" colSpan={CHANNELS.length + 1}>
            {category}
          </th>
        </tr>
        {own.filter((event) => first.has(event)).map(rowOf)}
        {later.length > 0 && <AfterPainting>{later.map(rowOf)}</AfterPainting>}
      </tbody>
    );
  };
  return (
    <table className="event-matrix">
      <caption className="vh">
        {t('notif.eventsTitle')}: {t('notif.eventsSub')}
      </caption>
      <thead>
        <tr>
          <th scope="col">{t('notif.emEvent')}</th>
          {CHANNELS.map(({ key, sign, icon, text }) => (
            <th key={key} scope="col" className={classes('channel', key, channels[key].on && 'on')}>
              <span className="row">
                <span className="vh">{sign}</span>
                <Icon of={icon} size="s" />
                <span className="name">{t(`notifSettings.chan${text}Label`)}</span>
              </span>
            </th>
          ))}
        </tr>
      </thead>
      {categories.map(bodyOf)}
    </table>
  );
}
