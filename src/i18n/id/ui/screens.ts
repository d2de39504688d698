export const screens = {
  back: 'Kembali',
  saving: 'Menyimpan…',
  saved: 'Tersimpan',
  notSaved: 'Belum tersimpan',
};
