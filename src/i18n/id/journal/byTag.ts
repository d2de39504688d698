export const byTag = {
  byTag: {
    title: 'Tag',
    pick: 'Hanya transaksi dengan {{name}}',
    lowSample: 'SEDIKIT',
    lowSampleTip: 'Kurang dari 5 transaksi: terlalu sedikit untuk disimpulkan',
    countWin: '{{count}} · {{wr}} menang',
  },
};
