/** What a grid bot's chart is explained with. */
export const gridChart = {
  chart: {
    grid: {
      legendLevels: 'Grid levels',
      legendEntry: 'Entry orders',
      legendEntryLong: 'Long entries',
      legendEntryShort: 'Short entries',
      legendExit: 'Exit orders',
      legendAvg: 'Average entry',
      legendSl: 'Stop loss',
      legendSplit: 'Long / short split',
      legendLiq: 'Liquidation (estimate)',
      stoppedNoOrders: 'Bot stopped: exchange orders and SL cancelled',
      noSl: 'No stop loss set',
    },
  },
};
