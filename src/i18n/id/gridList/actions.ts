export const actions = {
  reauthActivateBot: 'mengaktifkan grid bot',
  reauthManageBot: 'mengelola grid bot',
  errActivateFailed: 'Aktivasi grid bot gagal',
  errActionFailed: 'Aksi grid bot gagal',
  seedFailWarn:
    'Bot aktif, tapi order pertama belum bisa dipasang: {{reason}} Bot akan coba lagi otomatis; periksa setting kalau berulang.',
};
