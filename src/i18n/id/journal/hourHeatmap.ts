export const hourHeatmap = {
  hourHeatmap: {
    emptyToday: 'Belum ada yang ditutup di hari ini.',
    cellTitle: '{{hour}}.00 · {{pnl}}',
  },
};
