/**
 * Labels the quick order bar; joins warns that its stop loss, take profit and leverage also apply
 * to the quantity already held.
 */
export const chartTradeBar = {
  aria: 'Quick order',
  free: 'Free',
  konfirmasi: 'Send order',
  joins: 'SL, TP and leverage: also for your {{qty}} {{coin}}',
  bukaPanel: 'Open the order panel',
  tutupPanel: 'Close the order panel',
};
