/** Permissions of an exchange key, and its expiry. */
export const permBadge = {
  probing: 'Memeriksa…',
  probeFailed: 'Gagal diperiksa',
  withdrawEnabled: 'Withdraw aktif!',
  withdrawUnknown: 'withdraw belum diketahui',
  readOnly: 'Hanya baca',
  noPermission: 'Tanpa izin',
  shouldBeOff: 'aktif: matikan di bursa',
  unknown: 'belum diketahui',
  expiryPermanent: 'Tanpa batas waktu',
  expiryUnknown: 'Masa berlaku belum diketahui',
  expiryDays: 'Sisa {{count}} hari',
  expiryOn: 'Sampai {{tanggal}}',
  expired: 'Kedaluwarsa',
};
