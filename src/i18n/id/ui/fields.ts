/** Texts that the components of `ui` show by themselves. */
export const fields = {
  unclearNumber: '“{{text}}” tidak jelas sebagai angka. Tulis seperti 65000 atau 0.5.',
  atMost: 'Paling banyak {{limit}}',
  atLeast: 'Paling sedikit {{limit}}',
  required: 'Wajib diisi',
  email: 'Tulis alamat email lengkap, seperti nama@contoh.com',
  url: 'Tulis alamat lengkap, diawali https://',
  tooShort: 'Paling sedikit {{n}} karakter',
  wrongForm: 'Periksa lagi isian ini',
  charactersLeft: 'Sisa {{n}} karakter',
  copy: 'Salin',
  copied: 'Disalin',
  copyFailed: 'Gagal menyalin',
};
