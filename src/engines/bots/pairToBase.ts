/** The coin of a pair: BTC for BTCUSDT. The endings are removed one after the other. */
export const pairToBase = (symbol: string): string =>
  symbol.replace(/USDT$/i, '').replace(/USDC$/i, '').replace(/USD$/i, '');
