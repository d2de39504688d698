/**
 * Labels results by tag. countWin adds no percent sign, so wr must bring its own; the tip's limit
 * of 5 trades must match the check.
 */
export const byTag = {
  byTag: {
    title: 'Tags',
    pick: 'Only trades with {{name}}',
    lowSample: 'FEW',
    lowSampleTip: 'Fewer than 5 trades: too few to tell',
    countWin: '{{count}} · {{wr}} won',
  },
};
