/*
 * Shows upcoming events as rows of a table. Period and impact are arguments of the query, so the
 * service does the filtering and the rows keep the order of its answer. The time zone only affects
 * how the moment is written.
 */
import { upcomingNewsQuery } from '#core/data/news';
import { currencyCountry, currencyFlag } from '#core/format/currencyFlags';
import { getTimeZone } from '#core/format/timeZone';
import { MISSING } from '#core/format/writeNumber';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import type { CalendarEvent } from '#records/news';
import { ListStates } from '#ui/ListStates';
import { Table } from '#ui/Table';
import { Tag } from '#ui/Tag';
import { type CalendarChoice, impactOf } from './eventDay';

/**
 * Needs an entry for each value that impactOf can return. Low has no tone, and neither has an
 * event without an impact, as it counts as low.
 */
const TAG_TONES = { high: 'bear', medium: 'warn', low: undefined } as const;
const MOMENT = { month: 'short', day: '2-digit', hour: '2-digit', minute: '2-digit' } as const;

function writeMoment(time: string, inUtc: boolean): string {
  const at = new Date(time);
  // An unreadable time would otherwise be written as "Invalid Date".
  if (Number.isNaN(at.getTime())) return MISSING;
  // The locale is left to the browser, but the time zone is always given, so the text follows the
  // user's setting and not the one of the device.
  return at.toLocaleString(undefined, { ...MOMENT, timeZone: inUtc ? 'UTC' : getTimeZone() });
}

function countryOf({ country, currency }: CalendarEvent): string {
  // A country that is given wins. Without one it is derived from the currency, and with neither
  // the cell shows the sign for a missing value. Empty text counts as missing in both fields.
  if (country) return country;
  return currency ? `${currencyFlag(currency)} ${currencyCountry(currency)}` : MISSING;
}

interface EventTableProps {
  readonly choice: CalendarChoice;
  readonly inUtc: boolean;
}

/** Calendar events as a table. */
export function EventTable({ choice: { period, impact }, inUtc }: EventTableProps) {
  const t = useTranslate();
  // "all" exists only as a filter on the screen; for the query it becomes undefined, meaning no
  // impact is asked for.
  const answer = useServiceQuery(upcomingNewsQuery(period, impact === 'all' ? undefined : impact));
  return (
    <Table label={t('markets.newsViewTable')}>
      <thead>
        <tr>
          <th>{t('markets.colTimeLocal')}</th>
          <th>{t('markets.colEvent')}</th>
          <th>Impact</th>
          <th>Currency</th>
          <th>{t('markets.colCountry')}</th>
        </tr>
      </thead>
      <tbody>
        <ListStates
          columns={5}
          items={answer.data?.items}
          request={answer}
          loading={t('markets.loadingNewsCalendar')}
          failed={t('markets.newsLoadFailed')}
          empty={t('markets.noEventInWindow')}
          expected={6}
        >
          {(events) =>
            events.map((event) => (
              <tr key={event.id}>
                <td className="n">{writeMoment(event.starts_at, inUtc)}</td>
                <th scope="row">{event.title || MISSING}</th>
                <td>
                  <Tag tone={TAG_TONES[impactOf(event)]}>{impactOf(event).toUpperCase()}</Tag>
                </td>
                <td>{event.currency || MISSING}</td>
                <td>{countryOf(event)}</td>
              </tr>
            ))
          }
        </ListStates>
      </tbody>
    </Table>
  );
}
