/**
 * Results by tag. The tooltip states the small-sample threshold, under 5 trades, in words; {{wr}}
 * needs its own percent sign.
 */
export const byTag = {
  byTag: {
    title: 'Tag',
    pick: 'Hanya trade dengan {{name}}',
    lowSample: 'SEDIKIT',
    lowSampleTip: 'Kurang dari 5 trade: terlalu sedikit untuk disimpulkan',
    countWin: '{{count}} · {{wr}} menang',
  },
};
