export const card = {
  cardAria: 'Positions and orders',
  openChartTitle: 'Show the chart of {{pair}}',
  needApiKey: 'Connect an API key first to see positions and orders.',
  openApiKeys: 'Connect an API key',
  unknownError: 'The reason is unknown.',
};
