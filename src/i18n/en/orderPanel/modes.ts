/**
 * Hints for three ways to order: a market or limit order, a signal, or a zone.
 */
export const modes = {
  modesAria: 'Ways to order',
  modeTradeHint: 'Market or limit order, sized by you or from your risk',
  modeSignalHint: 'Paste or type a trading signal',
  modeZonaHint: 'Place an order on a supply or demand zone',
};
