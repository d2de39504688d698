/** The coin of a pair: BTCUSDT is BTC. The endings go one after the other. */
export const pairToBase = (symbol: string): string =>
  symbol.replace(/USDT$/i, '').replace(/USDC$/i, '').replace(/USD$/i, '');
