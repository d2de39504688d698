/** The user's alerts. */
export const alerts = {
  tabAlerts: 'Alert',
  loadingAlerts: 'Memuat alert',
  alertsLoadError: 'Alert tidak bisa dimuat.',
  noAlertsYet: 'Belum ada alert.',
  colDistance: 'Jarak',
  colAlertType: 'Jenis',
  colRule: 'Aturan',
  alertReachedAt: 'tercapai di {{price}}',
  alertNoTarget: 'tanpa target',
  alertNoTargetTip: 'Alert ini tidak menunggu satu harga, jadi tidak ada jaraknya.',
  alertLiveTip: 'Harga sekarang {{price}} di {{ex}}',
  alertStatusActive: 'AKTIF',
  alertStatusPaused: 'DIJEDA',
  alertStatusHit: 'TERCAPAI',
};
