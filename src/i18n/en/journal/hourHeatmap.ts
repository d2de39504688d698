/**
 * Words the hourly grid: hour "14" and pnl "+20" give "14:00 · +20".
 */
export const hourHeatmap = {
  hourHeatmap: {
    emptyToday: 'Nothing was closed on this day.',
    cellTitle: '{{hour}}:00 · {{pnl}}',
  },
};
