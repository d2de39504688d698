/**
 * Tells the user how to complete a setup step; most keys match the steps under rdy in
 * dash/setup.ts. The withdrawal step has two hints instead: withdrawOn when the permission is
 * known to be active, withdrawUnknown when the exchange cannot be checked automatically. A
 * rejected key likewise has its own text, apart from a key never connected.
 */
export const rdyHint = {
  rdyHint: {
    api_key: 'Hubungkan API key bursa di tab API Keys.',
    api_key_rejected:
      'Exchange menolak API key yang terpasang (kedaluwarsa atau dicabut). Ganti kuncinya di tab API Keys.',
    withdrawOn: 'Izin withdraw masih AKTIF di {{ex}}. Matikan di sisi bursa, Read + Trade sudah cukup.',
    withdrawUnknown: 'Di {{ex}} tidak bisa dicek otomatis. Pastikan izin withdraw mati di sisi bursa.',
    telegram: 'Hubungkan Telegram di Settings > Account untuk notifikasi dan kendali bot.',
    breaker:
      'Nyalakan minimal satu pengaman (batas rugi harian, leverage maksimum, wajib SL) di Settings > Bot Configuration.',
    default_exchange: 'Tambahkan API key untuk bursa utamamu ({{ex}}).',
    watchlist: 'Tambahkan pair ke watchlist agar pindaian dan sinyal fokus ke pasar pilihanmu.',
  },
};
