export const chartTradeBar = {
  aria: 'Order cepat',
  free: 'Tersedia',
  batal: 'Batal',
  konfirmasi: 'Kirim order',
  bukaPanel: 'Buka panel order',
  tutupPanel: 'Tutup panel order',
};
