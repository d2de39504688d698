import { localeTag } from '#core/format/localeTag';
import { getTimeZone } from '#core/format/timeZone';
import type { ReplayHistory } from '#core/stores/replayStore';
import { toast } from '#core/stores/toastStore';
import { translate } from '#i18n/catalogue';

/** Says why a replay keeps its timeframe: the history of the other one begins after the shown time. */
export function tellWhereItBegins({ candles }: ReplayHistory, timeframe: string): void {
  const day = new Date((candles[0]?.time ?? 0) * 1000).toLocaleString(localeTag(), {
    timeZone: getTimeZone(),
    dateStyle: 'medium',
    timeStyle: 'short',
  });
  toast.info(translate('chartCard.replayMulaiBelakangan', { tf: timeframe, day }));
}
