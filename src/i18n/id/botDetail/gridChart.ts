/** What a grid bot's chart is explained with. */
export const gridChart = {
  chart: {
    grid: {
      legendLevels: 'Level grid',
      legendEntry: 'Order entry',
      legendEntryLong: 'Entry long',
      legendEntryShort: 'Entry short',
      legendExit: 'Order exit',
      legendAvg: 'Rata-rata entry',
      legendSl: 'Stop loss',
      legendSplit: 'Batas long / short',
      legendLiq: 'Likuidasi (perkiraan)',
      stoppedNoOrders: 'Bot berhenti: order & SL di exchange dibatalkan',
      noSl: 'SL tidak diset',
    },
  },
};
