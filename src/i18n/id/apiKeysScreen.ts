export const apiKeysScreen = {
  subheadLabel: 'Akses exchange',
  connectedChip: '{{count}} terhubung',
  introBlurb:
    'Corvane trading di <b>akun exchange Anda sendiri</b>, dengan API key yang bisa Anda ganti atau cabut kapan saja.',
  ipWhitelistGuide: 'Panduan IP whitelist',
  connectNewKey: 'Hubungkan API key',
  trustTitle: 'Dana Anda tetap di exchange.',
  trustMeta: 'Key disimpan <b>terenkripsi</b>. Setelah itu hanya karakter terakhirnya yang terlihat.',
  loadingCredentials: 'Memuat API key',
  errorCredentials: 'API key gagal dimuat.',
};
