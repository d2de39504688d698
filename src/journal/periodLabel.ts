import { DAY_MS } from '#base/durations';
import { translate } from '#i18n/catalogue';
import type { DayText } from '#records/units';
import { daysOfWeek, formatDay, type JournalPeriod } from './figures/days';

export type PagePeriod = JournalPeriod | 'plan';

/** "28 Des - 3 Jan", or "2-8 Mar" within a month */
function weekRange(days: readonly DayText[]): string {
  const [monday = '', sunday = ''] = [days[0], days[6]];
  const shortDay = { day: 'numeric', month: 'short' } as const;
  if (monday.slice(0, 7) !== sunday.slice(0, 7))
    return `${formatDay(monday, shortDay)} - ${formatDay(sunday, shortDay)}`;
  // The invisible word joiner keeps both days on one line.
  return `${Number(monday.slice(8))}-\u2060${Number(sunday.slice(8))} ${formatDay(monday, { month: 'short' })}`;
}

/** Title of a period: "Senin, 2 Maret 2026", "Maret 2026". Invalid days are returned unchanged. */
export function periodLabel(period: PagePeriod, day: DayText, today: DayText): string {
  if (period === 'all-time') return translate('journal.period.allTimeLabel');
  if (Number.isNaN(Date.parse(day))) return day;
  const year = day.slice(0, 4);
  if (period === 'yearly')
    return translate(today.startsWith(year) ? 'journal.main.ytdLabel' : 'journal.main.yearLabel', { year });
  if (period === 'monthly') return formatDay(day, { month: 'long', year: 'numeric' });
  if (period === 'weekly') {
    const days = daysOfWeek(day);
    // A week belongs to the year of its Thursday.
    const thursday = days[3] ?? day;
    const yearOfWeek = thursday.slice(0, 4);
    const week = Math.floor((Date.parse(thursday) - Date.parse(`${yearOfWeek}-01-01`)) / (7 * DAY_MS)) + 1;
    return translate('journal.main.weekLabel', { week, range: weekRange(days), year: yearOfWeek });
  }
  return formatDay(day, { weekday: 'long', day: 'numeric', month: 'long', year: 'numeric' });
}
