/**
 * Carries a replay from start to exit, including the one-time download of history that it needs.
 * The download texts follow its course: offer, progress, cancel, and the case of full storage,
 * where the history serves just once. In replayDlJumlah, ada is the part fetched and bar the
 * total, as in "1200 / 5000 bars".
 */
export const replay = {
  replayMulai: 'Replay (play history again)',
  replayMemuat: 'Loading history...',
  replayKeluar: 'Leave replay',
  replayLockedTitle: 'A replay is running on the other chart',
  ambilAlihReplay: 'Take the replay over on this chart',
  replayDlJudul: 'Download history {{sym}} {{tf}}',
  replayDlIsi:
    'There is no history of this pair and timeframe yet. Download it once (up to {{bar}} bars), and replays, other timeframes and the slider work instantly. It stays on this device.',
  replayDlAkun: 'Your account has downloaded this history on another device ({{bar}} bars).',
  replayDlMulai: 'Download',
  replayDlNanti: 'Not now',
  replayDlProses: 'Downloading the history. This happens only once; then replays and other timeframes are instant.',
  replayDlJumlah: '{{ada}} / {{bar}} bars',
  replayDlBatal: 'Cancel',
  replayTidakTersimpan: "This device's storage is full: the history can be used only this once.",
  replayBelumAda: 'The {{tf}} history is not downloaded yet. This chart is still live.',
  replayIkuti: 'Follow the replay',
};
