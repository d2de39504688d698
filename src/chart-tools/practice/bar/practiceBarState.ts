export type PracticeBarState = 'awal' | 'siap' | 'pending' | 'posisi';

/** The user's next step: choose a side, place the order, wait for it, or close the position. */
export function practiceBarState(
  hasPosition: boolean,
  hasPendingOrder: boolean,
  isSideChosen: boolean,
): PracticeBarState {
  if (hasPosition) return 'posisi';
  if (hasPendingOrder) return 'pending';
  return isSideChosen ? 'siap' : 'awal';
}
