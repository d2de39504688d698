import { localeTag } from '#core/format/localeTag';
import { getTimeZone } from '#core/format/timeZone';
import { translate } from '#i18n/catalogue';
import type { IsoTime } from '#records/units';

/** "as of 12 Mar, 19.10"; empty without a time. */
export function asOf(time: IsoTime | null | undefined): string {
  const moment = new Date(time ?? Number.NaN);
  if (Number.isNaN(moment.getTime())) return '';
  const text = moment.toLocaleString(localeTag(), {
    day: '2-digit',
    month: 'short',
    hour: '2-digit',
    minute: '2-digit',
    timeZone: getTimeZone(),
  });
  return translate('markets.sentimentAsOf', { time: text });
}
