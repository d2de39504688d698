/**
 * Introduces a simulated bot: real prices, no money, no API key.
 */
export const builder = {
  builderTitle: 'Bot simulasi baru',
  builderBadge: 'PAPER',
  builderNote: 'Bot ini trading di harga sungguhan, tetapi tanpa uang. Tidak perlu API key bursa.',
  startEquityLabel: 'Mulai dengan',
};
