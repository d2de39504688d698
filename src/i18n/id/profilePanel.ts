/**
 * Indonesian texts for a profile with a photo and a read-only email address. The 2 MB limit is
 * written in both `avatarRecommend` and `avatarErrTooLarge`, so a new limit has to change both.
 */
export const profilePanel = {
  pageTitle: 'Profil',
  pageDesc: 'Foto kamu dan alamat yang dipakai untuk masuk.',
  cardIdentity: 'Identitas',
  avatarHelp: 'Hanya kamu yang melihatnya, di bilah atas dan di sini.',
  avatarUploadBtn: 'Unggah foto',
  avatarUploading: 'Mengunggah…',
  avatarRemoveBtn: 'Hapus',
  avatarRecommend: 'JPG, PNG, atau WebP, paling besar 2 MB. Gambar persegi paling pas.',
  avatarErrTooLarge: 'Berkas melebihi 2MB. Pilih gambar yang lebih kecil.',
  emailHelp: 'Kamu masuk dengan alamat ini, dan pesan soal akun dikirim ke sana. Tidak bisa diubah di sini.',
  usernameHelp: 'Bagian depan alamat email kamu.',
};
