export const chartTradeBar = {
  aria: 'Order cepat',
  free: 'Tersedia',
  konfirmasi: 'Kirim order',
  bukaPanel: 'Buka panel order',
  tutupPanel: 'Tutup panel order',
};
