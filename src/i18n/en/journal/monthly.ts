/**
 * Labels the month view with its best and worst day, and tells that pressing a day opens it.
 */
export const monthly = {
  monthly: {
    loading: 'Loading the month',
    bestWorstDay: 'Best and worst day',
    bestDay: 'Best',
    worstDay: 'Worst',
    openDailyTip: 'Open this day',
    jumpHint: 'Press a day to open it.',
  },
};
