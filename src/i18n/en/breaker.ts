/**
 * Words the settings of a bot's risk breaker: drawdown stop, action on breach, daily loss limit
 * and capital lock. The two drawdown texts are not interchangeable: maxDd measures the turn back
 * from the best price, scaled by leverage, while maxDdGrid measures the grid's loss since its last
 * start, which a pause does not reset. Of the actions, closing is final, whereas pausing and
 * cancelling can be resumed; Off still records drawdown and leaves the stop loss and daily limit
 * working. These descriptions promise behaviour, so change them together with it. avgNeed means at
 * least n percent, avgNeedOver more than n.
 */
export const breaker = {
  titleRisk: 'Risk Circuit Breaker',
  intro: 'The bot stops by itself when a risk limit is exceeded.',
  introDdOff: 'Max drawdown stop is off, so it never pauses or closes the bot.',
  armedNone: 'No brakes active. Capital lock limits capital, not losses.',
  maxDdLabel: 'Max drawdown stop',
  maxDd:
    'How far the price may turn back from its best point before the breaker acts. It is measured on the capital, so leverage counts. The figure below the slider is the least drawdown that lets every averaging order run at this leverage if the price turns against the bot at once.',
  maxDdGrid:
    'The most that the grid may lose before the breaker acts, in percent of its capital and including open positions. It counts from the grid’s last start; pausing and resuming does not reset it.',
  avgFull: 'all averaging runs',
  avgNeed: 'all averaging ≥{{n}}%',
  avgNeedOver: 'all averaging >{{n}}%',
  onBreach: 'On breach',
  actionInfo: 'What each action does',
  actionCloseLabel: 'Cancel orders and close the position',
  actionCloseDesc:
    'Cancels all orders of the bot and closes its position at the market price. The bot stops and can’t be resumed.',
  actionPauseLabel: 'Pause',
  actionPauseDesc:
    'No new orders. The open position is held and its take profit stays, so that it can still end with a gain. The bot can be resumed.',
  actionCancelLabel: 'Cancel orders only',
  actionCancelDesc:
    'Cancels all orders of the bot, but leaves the position open for you to manage. The bot can be resumed.',
  actionOffLabel: 'Off',
  actionOffDesc:
    'The breaker does nothing. Drawdown is still measured and recorded, but the bot is neither paused nor closed when it exceeds the limit. Only the stop loss and the daily loss limit remain as brakes.',
  dailyLossLabel: 'Daily loss limit',
  dailyLoss:
    'The most that the bot may lose in a day before it pauses, in dollars or in percent of its capital. It counts anew from 00:00 UTC, and from each start after a stop or a reached limit.',
  mati: 'Off',
  modeUsd: '$ absolute',
  equitySuffix: '% capital',
  fromDayStartEquity: 'of the bot’s capital',
  realizedLossPerDay: 'loss per day',
  capLockLabel: 'Capital lock (per bot)',
  capLock: 'The most capital that this bot may hold. It never allocates more than this.',
  capLockCeiling: 'ceiling per bot',
  percentBalance: '{{pct}}% of balance',
  percentOfBotBalance: '{{pct}}% of the bot balance',
  worstCaseLoss: 'Largest loss when the first protection triggers:',
};
