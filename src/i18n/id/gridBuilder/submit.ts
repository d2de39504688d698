/**
 * Save results for grid bots. A newly created bot does not trade until it is activated from the
 * list.
 */
export const submit = {
  reauthDeploy: 'menyimpan grid bot',
  errDeployFailed: 'Grid bot gagal disimpan',
  toastDeployed: 'Grid bot dibuat. Aktifkan dari daftar untuk mulai trading.',
  savedChanges: 'Perubahan disimpan.',
  savedBreaker: 'Rem bot disimpan.',
};
