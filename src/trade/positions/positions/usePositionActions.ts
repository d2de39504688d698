import { closePositionMutation } from '#core/data/trading/closePositionMutation';
import { moveStopToBreakEvenMutation, partialCloseMutation, updateSlTpMutation } from '#core/data/trading/positions';
import { useServiceMutation } from '#core/query/useServiceMutation';

/**
 * Actions for positions, with `pending` for the position `id` only. In a falling market another one may take long, and
 * this one must neither wait for it nor look as if it were being closed too.
 */
export function usePositionActions(id: string | undefined) {
  const close = useServiceMutation(closePositionMutation);
  const closePart = useServiceMutation(partialCloseMutation);
  const moveToBreakEven = useServiceMutation(moveStopToBreakEvenMutation);
  const changeExits = useServiceMutation(updateSlTpMutation);
  return {
    close: { run: close.run, pending: close.pending && close.args?.id === id },
    closePart: { run: closePart.run, pending: closePart.pending && closePart.args?.positionId === id },
    moveToBreakEven: { run: moveToBreakEven.run, pending: moveToBreakEven.pending && moveToBreakEven.args?.id === id },
    changeExits: { run: changeExits.run, pending: changeExits.pending && changeExits.args?.positionId === id },
  };
}

export type PositionActions = ReturnType<typeof usePositionActions>;
