import { closePositionMutation } from '#core/data/trading/closePositionMutation';
import { moveStopToBreakEvenMutation, partialCloseMutation, updateSlTpMutation } from '#core/data/trading/positions';
import { useServiceMutation } from '#core/query/useServiceMutation';

/** What can be done with positions. Each is done to one of them at a time. */
export const usePositionActions = () => ({
  close: useServiceMutation(closePositionMutation),
  closePart: useServiceMutation(partialCloseMutation),
  moveToBreakEven: useServiceMutation(moveStopToBreakEvenMutation),
  changeExits: useServiceMutation(updateSlTpMutation),
});

export type PositionActions = ReturnType<typeof usePositionActions>;
