/**
 * Heatmap cells: hour 9 reads "9:00", so any padding is up to the caller.
 */
export const hourHeatmap = {
  hourHeatmap: {
    emptyToday: 'Belum ada yang ditutup pada hari itu.',
    cellTitle: '{{hour}}:00 · {{pnl}}',
  },
};
