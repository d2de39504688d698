/**
 * Turns refused or failed orders into advice the user can act on. A stop loss must lie on the
 * losing side: with entry 100, a long with a stop at 105 gets slDirectionInvalidLong. A failed
 * lockdown check counts as a refusal, so no order goes out unchecked. rcbBlock takes one of the
 * rcbHint texts as its hint, with rcbHintDefault for exchanges not named here. Placeholders such
 * as req_qty and max_qty must keep their spelling, or the values do not reach the text. The dollar
 * signs are literal and need ordinary quotes.
 */
export const orders = {
  orderNotOpen: 'This order is no longer open: it was filled or cancelled, or has expired. Check your positions.',
  orderNotFound: 'This order no longer exists.',
  slRequired: 'A stop loss is required.',
  lockdownCheckFailed: 'The lockdown status could not be checked, so the order was not sent. Try again in a moment.',
  botLimitNeedsSlTp: 'A limit order that the bot looks after needs a stop loss and a take profit.',
  botLimitInvalid: 'The limit order for the bot is not valid. Check the price, stop loss and take profit.',
  priceRequired: 'A price is required.',
  slBelowZero: 'The stop loss falls below zero. Move it closer to the entry price.',
  slComputeFailed: 'The stop loss could not be calculated. Enter its price yourself.',
  slDirectionInvalidLong: 'For a long, the stop loss {{sl}} must be below the entry {{entry}}.',
  slDirectionInvalidShort: 'For a short, the stop loss {{sl}} must be above the entry {{entry}}.',
  safeLeverageExceeded:
    '{{req_leverage}}× leverage is above the safe {{safe_max_leverage}}×. Lower it, or move the stop loss closer.',
  riskCapExceeded:
    'The risk of the whole position, ${{req_risk_usdt}}, is above the {{risk_pct}}% limit (${{cap_risk_usdt}}). Move the stop loss closer, or reduce the order from {{req_qty}} to {{max_qty}}.',
  rcbBlock: 'Your balance on {{exchange}} is 0. {{hint}}',
  /** Account of each exchange that has to hold the money. */
  rcbHintHtx: 'On HTX, move USDT to the USDT-M Futures account.',
  rcbHintBybit: 'On Bybit, move USDT to the Unified Trading Account.',
  rcbHintBinance: 'On Binance, move USDT to the USDⓈ-M Futures wallet.',
  rcbHintOkx: 'On OKX, move USDT to the Trading account.',
  rcbHintBitget: 'On Bitget, move USDT to the USDT-M Futures account.',
  rcbHintKucoin: 'On KuCoin, move USDT to the Futures account.',
  rcbHintGate: 'On Gate, move USDT to the Futures account.',
  rcbHintMexc: 'On MEXC, move USDT to the Futures account.',
  rcbHintBingx: 'On BingX, move USDT to the Perpetual Futures account.',
  rcbHintDefault: 'Move USDT to the futures account there.',
};
