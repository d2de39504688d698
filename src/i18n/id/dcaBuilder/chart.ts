/**
 * Chart legends for demand and supply zones; the filter's timeframe comes from {{tf}}, not the
 * key.
 */
export const chart = {
  zonaLegend: 'Zona demand',
  zonaLegendSupply: 'Zona supply',
  emaCrossTf4h: 'filter memakai {{tf}}',
};
