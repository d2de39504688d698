/**
 * Indonesian texts for the API keys of exchange accounts. They tell the user that funds stay at
 * the exchange, and that just the last characters of a saved key can be seen. introBlurb and
 * trustMeta carry bold markup.
 */
export const apiKeysScreen = {
  subheadLabel: 'Akses bursa',
  connectedChip: '{{count}} terhubung',
  introBlurb:
    'Corvane trading di <b>akun bursa kamu sendiri</b>, dengan API key yang bisa kamu ganti atau cabut kapan saja.',
  ipWhitelistGuide: 'Panduan IP whitelist',
  connectNewKey: 'Hubungkan API key',
  trustTitle: 'Dana kamu tetap di bursa.',
  trustMeta: 'Key disimpan <b>terenkripsi</b>. Setelah itu hanya karakter terakhirnya yang terlihat.',
  loadingCredentials: 'Memuat API key',
  errorCredentials: 'API key gagal dimuat.',
};
