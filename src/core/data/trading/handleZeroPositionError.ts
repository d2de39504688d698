import { aboutMarket, type Market } from '#core/format/aboutMarket';
import { readApiError } from '#core/http/readApiError';
import { askAnew } from '#core/query/askAnew';
import { toast } from '#core/stores/toastStore';
import { translate } from '#i18n/catalogue';

/** Reports that the position is already gone, and refetches the lists; false for other errors. */
export function handleZeroPositionError(error: unknown, position: Market): boolean {
  if (readApiError(error)?.code !== 'ZERO_POSITION') return false;
  [['positions'], ['orders'], ['pnl', 'today']].forEach(askAnew);
  toast.info(aboutMarket(position, translate('aksiUang.posisiSudahTidakAda')));
  return true;
}
