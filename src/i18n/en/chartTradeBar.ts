export const chartTradeBar = {
  aria: 'Quick order',
  free: 'Free',
  konfirmasi: 'Send order',
  bukaPanel: 'Open the order panel',
  tutupPanel: 'Close the order panel',
};
