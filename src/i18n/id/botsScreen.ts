/**
 * Indonesian texts for the bots. {{reason}} has to end with its own full stop, since a new
 * sentence follows directly.
 */
export const botsScreen = {
  backToHub: 'Kembali ke semua bot',
  startsLater:
    'Bot menunggu karena belum bisa membuka posisi: {{reason}} Bot lanjut otomatis; periksa setting kalau berulang.',
};
