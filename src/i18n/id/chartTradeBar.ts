export const chartTradeBar = {
  aria: 'Order cepat',
  free: 'Tersedia',
  konfirmasi: 'Kirim order',
  joins: 'SL, TP, dan leverage juga berlaku untuk {{qty}} {{coin}} yang kamu pegang.',
  bukaPanel: 'Buka panel order',
  tutupPanel: 'Tutup panel order',
};
