import { actionText } from '#core/query/actionText';
import { queryClient } from '#core/query/queryClient';
import { toast } from '#core/stores/toastStore';
import { isZeroPositionError } from './isZeroPositionError';

/** Says that the position is gone already, and has the lists say so too; false when it is another error. */
export function handleZeroPositionError(error: unknown): boolean {
  if (!isZeroPositionError(error)) return false;
  for (const queryKey of [['positions'], ['orders'], ['pnl', 'today']]) queryClient.invalidateQueries({ queryKey });
  toast.info(actionText('aksiUang.posisiSudahTidakAda'));
  return true;
}
