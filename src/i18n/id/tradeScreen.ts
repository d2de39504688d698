/**
 * Indonesian name for a chart that is still loading.
 */
export const tradeScreen = {
  chartLoadingAria: 'Memuat chart',
};
