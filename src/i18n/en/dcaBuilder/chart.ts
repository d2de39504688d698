/**
 * Labels the zones on the chart and notes which timeframe the filter uses, as that can differ from
 * the one shown.
 */
export const chart = {
  zonaLegend: 'Demand zone',
  zonaLegendSupply: 'Supply zone',
  emaCrossTf4h: 'the filter uses {{tf}}',
};
