/**
 * Reauthentication phrases, written as lower-case fragments, and failure texts for grid bots.
 */
export const actions = {
  reauthActivateBot: 'mengaktifkan grid bot',
  reauthManageBot: 'mengelola grid bot',
  errActivateFailed: 'Aktivasi grid bot gagal',
  errActionFailed: 'Aksi grid bot gagal',
};
