export const card = {
  cardAria: 'Positions and orders',
  openChartTitle: 'Show the chart of {{pair}}',
  needApiKey: 'Connect an API key first to see positions and orders.',
  unknownError: 'The reason is unknown.',
};
