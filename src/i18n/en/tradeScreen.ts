/**
 * Label for a chart that is still loading.
 */
export const tradeScreen = {
  chartLoadingAria: 'Loading the chart',
};
