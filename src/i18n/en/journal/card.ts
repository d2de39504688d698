/**
 * Labels the journal's cards for equity changes, profit by source, hours and closing reasons.
 * Equity changes leave out deposits and withdrawals and count from the later of two moments: the
 * start of the period or the user's fresh start. The intraday curve is something else: it adds up
 * closed results, one after another.
 */
export const card = {
  card: {
    equityDelta24h: 'Equity change, day',
    equityChangeWeekly: 'Equity change, week',
    equityChangeMonthly: 'Equity change, month',
    equityChangeYearly: 'Equity change, year',
    equityChangeAllTime: 'Equity change, all time',
    equityDeltaAttribTip:
      'How much more, or less, all your accounts together are worth than when the period began or, if later, when you started anew. Deposits and withdrawals are left out.',
    equity24hError: 'The change could not be loaded.',
    equityCurvePerTrade: 'Equity, trade by trade',
    equityIntradayTip: 'This day’s results added up, one closing after the other.',
    pnlBreakdown: 'Where the PnL comes from',
    colSource: 'Source',
    threeAngles: 'by source, way of opening and setup',
    threeAnglesYtd: 'this year, by source, way of opening and setup',
    hourHeatmap: 'Hour by hour',
    localTime: 'in your time zone',
    noSetup: 'No setup',
    closeReason: 'Why trades closed',
    exitBreakdown: 'all closings',
  },
};
