/**
 * Leads through an account deletion: preconditions, confirmation, pending request and withdrawal
 * of the request. The steps differ in what can be taken back: API keys are revoked at once and
 * must be added again even after a cancellation, while the data stays for up to 30 days. That
 * period stands in both hapusAkunModalC3 and hapusAkunDiminta, so change the two together.
 */
export const deletion = {
  hapusAkunLabel: 'Your account and its data',
  hapusAkunHelp: 'Close your positions, cancel your orders and stop your bots first.',
  hapusAkunBtn: 'Delete account',
  hapusAkunBtnPending: 'Requesting…',
  hapusAkunModalTitle: 'Delete this account?',
  hapusAkunModalC1:
    'All exchange API keys are revoked immediately. You will need to add keys again if you change your mind.',
  hapusAkunModalC2: 'Every login session is ended. Bots, alerts, and watchlists stop.',
  hapusAkunModalC3:
    'Account data is permanently deleted within 30 days. Until then, the request can be cancelled from this panel.',
  hapusAkunModalConfirm: 'Yes, delete my account',
  hapusAkunTerhalang: 'Not yet: something is still active.',
  hapusAkunSukses: 'Request received. API keys are revoked and sessions ended. You will be signed out shortly.',
  hapusAkunDiminta: 'Account deletion requested on {{tanggal}}. Data is processed within 30 days.',
  hapusAkunBatalBtn: 'Cancel the deletion',
  hapusAkunBatalSukses: 'The deletion is cancelled. Your account stays.',
  hapusAkunCekGagal: 'Deletion status could not be read.',
};
