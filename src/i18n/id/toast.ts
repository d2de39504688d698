/**
 * Indonesian names for the notification region and its dismiss control.
 */
export const toast = {
  region_aria: 'Notifikasi',
  dismiss_aria: 'Tutup notifikasi',
};
