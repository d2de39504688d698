/**
 * Indonesian labels for the settings screen, with help, open source licences and signing out.
 */
export const settingsScreen = {
  title: 'Pengaturan',
  needHelp: 'Butuh bantuan?',
  documentation: 'Dokumentasi',
  contactSupport: 'Hubungi dukungan',
  ossLicenses: 'Lisensi open source',
  ossChartLine: 'Chart digambar dengan:',
  signOut: 'Keluar',
};
