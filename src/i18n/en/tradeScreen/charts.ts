/**
 * Texts for showing one or two charts, where either can follow the other. {{sym}} stands in bold
 * markup, so emptyWatchlistDesc has to be rendered with it, not as plain text.
 */
export const charts = {
  chartLoadingAria: 'Loading chart',
  satuChart: 'One chart',
  duaChart: 'Two charts',
  jadikanUtama: 'Trade this chart',
  ikutiUtama: 'Follow the main chart',
  ikutiKedua: 'Follow the second chart',
  tutupChartUtama: 'Close the main chart',
  tutupChartKedua: 'Close the second chart',
  tutupPanelFs: 'Close the order panel',
  emptyWatchlistTitle: 'Your watchlist is empty.',
  emptyWatchlistDesc: 'For now you see <b>{{sym}}</b>.',
};
