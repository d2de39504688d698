/**
 * Guides the user through restricting an exchange API key to the server's IP addresses. The steps
 * depend on their order: step 3 pastes the address copied from above, and step 4 tests the key
 * after saving. noIp covers the case with no address to copy. Several texts contain bold tags and
 * need markup rendering.
 */
export const ipwl = {
  title: 'Panduan IP Whitelist',
  intro:
    'Whitelist membatasi API key kamu agar <b>hanya bisa dipakai dari server Corvane</b>. Lapisan keamanan yang <b>opsional tapi disarankan</b>.',
  ipLabel: 'Alamat IP server Corvane',
  noIp: 'Alamat IP belum tersedia. Hubungi admin untuk mengaktifkannya.',
  copyAll: 'Salin semua',
  copied: 'Alamat IP disalin',
  copyFailed: 'Gagal menyalin',
  step1: 'Buka <b>API Management</b> di bursa kamu.',
  step2: 'Pilih API key yang dipakai di Corvane, lalu <b>Edit</b>.',
  step3: 'Pada pembatasan IP, pilih <b>hanya IP tepercaya</b> dan tempel alamat di atas.',
  step4: 'Simpan, lalu tekan <b>Tes</b> pada key itu di sini.',
  note: 'Dengan whitelist, sebagian besar bursa tidak lagi membatasi masa berlaku key.',
  gotIt: 'Mengerti',
};
