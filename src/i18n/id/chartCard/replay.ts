/**
 * Carries a user through replay: starting it, taking it over from another chart, and downloading
 * history first when none is stored. {{bar}} is an upper bound in the download offer but the total
 * in the progress text, so 500 of 2000 reads "500 / 2000 bar". When device storage is full, the
 * history serves a single use.
 */
export const replay = {
  replayMulai: 'Replay (putar ulang histori)',
  replayMemuat: 'Memuat histori...',
  replayKeluar: 'Keluar replay',
  replayLockedTitle: 'Replay sedang berjalan di chart lain',
  ambilAlihReplay: 'Ambil alih replay di chart ini',
  replayDlJudul: 'Download histori {{sym}} {{tf}}',
  replayDlIsi:
    'Histori untuk pair dan timeframe ini belum tersimpan. Download sekali (hingga {{bar}} bar) supaya replay, ganti timeframe, dan geser slider berjalan instan tanpa loading ulang. Tersimpan di perangkat ini.',
  replayDlAkun: 'Akunmu pernah mengunduh histori ini di perangkat lain ({{bar}} bar).',
  replayDlMulai: 'Download',
  replayDlNanti: 'Nanti saja',
  replayDlProses: 'Mengunduh histori. Proses ini sekali saja. Setelah selesai, replay dan ganti timeframe jadi instan.',
  replayDlJumlah: '{{ada}} / {{bar}} bar',
  replayDlBatal: 'Batal',
  replayTidakTersimpan: 'Penyimpanan perangkat ini penuh: historinya hanya dipakai sekali ini.',
  replayBelumAda: 'Histori {{tf}} belum didownload. Chart ini masih live.',
  replayIkuti: 'Ikuti replay',
};
