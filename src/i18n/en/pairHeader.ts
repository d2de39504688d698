/**
 * Labels of a pair's market figures. nowHint tells the price of this moment from the one of a
 * replay, and {{base}} completes the open interest label.
 */
export const pairHeader = {
  now: 'now',
  nowHint: 'The price now, not the one of the replay',
  aria: 'Market figures of {{pair}}',
  lastPrice: 'last price',
  indexPrice: 'Index',
  markPrice: 'Mark',
  change24h: '24h change',
  high24h: '24h high',
  low24h: '24h low',
  turnover24h: '24h turnover',
  openInterest: 'Open interest, {{base}}',
  fundingCountdown: 'Funding / countdown',
};
