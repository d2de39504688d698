/**
 * Indonesian action and saving labels for general use, merged into the `ui` namespace.
 */
export const screens = {
  back: 'Kembali',
  cancel: 'Batal',
  close: 'Tutup',
  delete: 'Hapus',
  edit: 'Ubah',
  save: 'Simpan',
  loading: 'Memuat…',
  saving: 'Menyimpan…',
  saved: 'Tersimpan',
  notSaved: 'Belum tersimpan',
};
