/**
 * Indonesian texts for an account's email address and password. Resending the verification link
 * has its own answer for an address that is already verified, apart from the failures. The 12
 * characters in the password help are a recommendation, not a limit. Changing the password ends
 * all sessions, so pwSecurityNote prepares the user for signing in again.
 */
export const login = {
  pwCurrentPh: 'Kata sandi saat ini',
  email: {
    title: 'Email dan cara masuk',
    label: 'Email',
    help: 'Kamu masuk dengan alamat ini, dan pesan soal keamanan dikirim ke sana.',
    verified: 'Terverifikasi',
    notVerified: 'Belum diverifikasi',
    resend: {
      cta: 'Kirim ulang tautan',
      busy: 'Mengirim…',
      sent: 'Tautan verifikasi terkirim. Periksa kotak masuk atau folder spam.',
      alreadyVerified: 'Alamat ini sudah diverifikasi.',
      failed: 'Gagal mengirim. Coba lagi sebentar lagi.',
      error: 'Gagal mengirim tautan verifikasi.',
    },
  },
  password: {
    label: 'Kata sandi',
    help: 'Disarankan minimal 12 karakter, dan tidak dipakai di tempat lain.',
    change: 'Ganti kata sandi',
  },
  pwNewPh: 'Kata sandi baru',
  pwRepeatPh: 'Ulangi kata sandi baru',
  pwSecurityNote: 'Demi keamanan, mengganti kata sandi mengeluarkan semua sesi. Kamu perlu masuk lagi.',
  pwSaveBtn: 'Simpan kata sandi',
  pwMismatch: 'Konfirmasi password baru tidak cocok',
  pwChangeFail: 'Gagal mengubah password',
};
