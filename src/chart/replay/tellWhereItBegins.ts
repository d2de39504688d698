import { localeTag } from '#core/format/localeTag';
import { getTimeZone } from '#core/format/timeZone';
import type { ReplayHistory } from '#core/stores/replayStore';
import { toast } from '#core/stores/toastStore';
import { translate } from '#i18n/catalogue';

/** Why a replay stays on its timeframe: the other one's history begins after what is being shown. */
export function tellWhereItBegins({ candles }: ReplayHistory, timeframe: string): void {
  const day = new Date((candles[0]?.time ?? 0) * 1000).toLocaleString(localeTag(), {
    timeZone: getTimeZone(),
    dateStyle: 'medium',
    timeStyle: 'short',
  });
  toast.info(translate('chartCard.replayMulaiBelakangan', { tf: timeframe, day }));
}
