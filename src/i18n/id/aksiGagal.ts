/**
 * Indonesian texts for failed actions. A lost answer is not called a failure, since the action may
 * still have gone through.
 */
export const aksiGagal = {
  jawabanHilang:
    'Koneksi terputus sebelum ada jawaban. Aksi Anda MUNGKIN tetap berjalan. Periksa dulu sebelum mencoba lagi.',
  simpanPreferensi: 'Gagal simpan preferences.',
};
