export const bar = {
  barLatihan: 'Trading latihan cepat',
  latihan: 'LATIHAN',
  batalArah: 'Batalkan arah',
  gantiTipe: 'Ganti ke {{tipe}}',
  konfirmasi: 'Pasang',
  tutup: 'Tutup',
  bukaPanel: 'Buka panel latihan',
  tutupPanel: 'Tutup panel latihan',
};
