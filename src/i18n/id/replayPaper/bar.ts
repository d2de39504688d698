/**
 * Indonesian labels for quick practice trades, with `{{tipe}}` naming the order type to change to.
 */
export const bar = {
  barLatihan: 'Trading latihan cepat',
  latihan: 'LATIHAN',
  batalArah: 'Batalkan arah',
  gantiTipe: 'Ganti ke {{tipe}}',
  konfirmasi: 'Pasang',
  bukaPanel: 'Buka panel latihan',
  tutupPanel: 'Tutup panel latihan',
};
