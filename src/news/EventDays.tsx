/*
 * Lists calendar events under a heading for each day. Only the window goes to the service; impact
 * and time zone are applied here to the loaded events, so changing either regroups them without a
 * different request.
 */
import { newsCalendarQuery } from '#core/data/news';
import { calendarDayLabel, formatCalendarTime } from '#core/format/calendarDates';
import { currencyFlag } from '#core/format/currencyFlags';
import { MISSING } from '#core/format/writeNumber';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { Dot } from '#ui/Dot';
import { EmptyState } from '#ui/EmptyState';
import { ListStates } from '#ui/ListStates';
import { PanelHead } from '#ui/PanelHead';
import { Tiles } from '#ui/Tiles';
import { type CalendarChoice, eventDays, IMPACT_TONES, impactOf } from './eventDay';

interface EventDaysProps {
  /**
   * The period itself isn't read here. It takes effect through the window that was made from it.
   */
  readonly choice: CalendarChoice;
  /**
   * Has to reach the grouping, the heading and the time alike. Otherwise an event at 23:30 UTC,
   * which is 06:30 on the next day in Jakarta, could show the time of one day under the heading of
   * another.
   */
  readonly inUtc: boolean;
}

/** Calendar events, grouped by day. */
export function EventDays({ choice: { window, impact }, inUtc }: EventDaysProps) {
  const t = useTranslate();
  // Both bounds come from the stored choice, so they are the same on every render. Bounds computed
  // here from the clock would describe a new request each time.
  const answer = useServiceQuery(newsCalendarQuery(window.since, window.until));
  // The items stay undefined until there is an answer, which keeps loading apart from an empty
  // calendar.
  return (
    <ListStates
      items={answer.data && eventDays(answer.data.items ?? [], impact, inUtc)}
      request={answer}
      loading={t('markets.loadingCalendar')}
      failed={t('markets.calendarLoadFailed')}
      empty={<EmptyState title={t('markets.noEventInWindow')} />}
      expected={6}
    >
      {(days) => (
        <Tiles label={t('markets.newsViewCalendar')} minWidth={320}>
          {days.map(([day, events]) => (
            <section key={day} className="event-day">
              <PanelHead title={calendarDayLabel(day, inUtc)} />
              <ul>
                {events.map((event) => (
                  <li key={event.id} className={impactOf(event)}>
                    <Dot tone={IMPACT_TONES[impactOf(event)]} />
                    <span className="n mu">{formatCalendarTime(event.starts_at, inUtc)}</span>
                    {event.currency && (
                      <span className="n">
                        <span className="vh">{currencyFlag(event.currency)} </span>
                        {event.currency}
                      </span>
                    )}
                    <span>{event.title || MISSING}</span>
                  </li>
                ))}
              </ul>
            </section>
          ))}
        </Tiles>
      )}
    </ListStates>
  );
}
