import { shortMoment } from '#core/format/ages';
import { translate } from '#i18n/catalogue';
import type { IsoTime } from '#records/units';

/** "as of 12 Mar, 19.10"; empty without a time. */
export const asOf = (time: IsoTime | null | undefined): string =>
  time && !Number.isNaN(Date.parse(time)) ? translate('markets.sentimentAsOf', { time: shortMoment(time) }) : '';
