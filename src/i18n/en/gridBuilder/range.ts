/**
 * Labels the choice of pair, range and risk level for a new or cloned grid. One risk level moves
 * three settings at once: range width, grid count and drawdown limit. riskFigures shows the first
 * two, so k 3 and n 20 give "ATR×3 · 20 grids", and riskDrawdown the third. A clone does not take
 * over capital or the daily loss limit.
 */
export const range = {
  newTitle: 'New grid bot',
  cloneTitle: 'Clone a grid bot',
  cloneNote: 'Settings copied from the {{pair}} bot. Capital and daily loss limit start anew.',
  pairRangeHeading: 'Pair and range',
  lowLabel: 'Low',
  highLabel: 'High',
  rangeBasisTitle: 'Where this range comes from',
  rangeBasisManual: 'Range set by hand',
  rangeBasisAtr: 'Range from ATR {{tf}} × {{k}}',
  applyTfBtn: 'Use {{tf}} for the grid',
  applyTfTitle: "Make {{tf}} this grid's timeframe; the range follows it",
  gridLinesChip: '{{count}} grids',
  spacingChip: 'spacing {{text}} (~${{step}})',

  riskLevelLabel: 'Risk level',
  infoRiskLevel:
    'Sets the width of the range, the number of grids and the drawdown limit together. Conservative: a wide range with few grids. Aggressive: a narrow one with many.',
  riskConservative: 'Conservative',
  riskBalanced: 'Balanced',
  riskAggressive: 'Aggressive',
  riskFigures: 'ATR×{{k}} · {{n}} grids',
  riskDrawdown: 'DD {{pct}}%',
};
