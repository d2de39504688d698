/**
 * Labels the quick order bar; joins warns that SL, TP and leverage also reach the quantity already
 * held.
 */
export const chartTradeBar = {
  aria: 'Order cepat',
  free: 'Tersedia',
  konfirmasi: 'Kirim order',
  joins: 'SL, TP, dan leverage: juga untuk {{qty}} {{coin}} kamu',
  bukaPanel: 'Buka panel order',
  tutupPanel: 'Tutup panel order',
};
