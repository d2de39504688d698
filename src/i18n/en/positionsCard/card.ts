/**
 * Texts for the card of positions and orders. During a replay it says that these are real, unlike
 * the practice trades kept elsewhere.
 */
export const card = {
  cardAria: 'Positions and orders',
  openChartTitle: 'Show the chart of {{pair}}',
  realDuringReplay:
    'These are your real positions and orders, as they are now. Practice trades are in the practice panel.',
  needApiKey: 'Connect an API key first to see positions and orders.',
  openApiKeys: 'Connect an API key',
  unknownError: 'The reason is unknown.',
};
