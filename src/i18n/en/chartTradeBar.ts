export const chartTradeBar = {
  aria: 'Quick order',
  free: 'Free',
  konfirmasi: 'Send order',
  joins: 'SL, TP and leverage will also count for the {{qty}} {{coin}} that you hold.',
  bukaPanel: 'Open the order panel',
  tutupPanel: 'Close the order panel',
};
