import { actionText } from '#core/query/actionText';
import { askAnew } from '#core/query/askAnew';
import { toast } from '#core/stores/toastStore';
import { isZeroPositionError } from './isZeroPositionError';

/** Says that the position is gone already, and has the lists say so too; false when it is another error. */
export function handleZeroPositionError(error: unknown): boolean {
  if (!isZeroPositionError(error)) return false;
  [['positions'], ['orders'], ['pnl', 'today']].forEach(askAnew);
  toast.info(actionText('aksiUang.posisiSudahTidakAda'));
  return true;
}
