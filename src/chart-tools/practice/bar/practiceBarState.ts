export type PracticeBarState = 'start' | 'ready' | 'pending' | 'position';

/** The user's next step: choose a side, place the order, wait for it, or close the position. */
export function practiceBarState(
  hasPosition: boolean,
  hasPendingOrder: boolean,
  isSideChosen: boolean,
): PracticeBarState {
  if (hasPosition) return 'position';
  if (hasPendingOrder) return 'pending';
  return isSideChosen ? 'ready' : 'start';
}
