/**
 * Counts zones and reports failed loads. bannerPairUnavailable holds tags, so it must be rendered
 * as markup or they show literally.
 */
export const zones = {
  chipZonesActive: '{{count}} zona',
  bannerPairUnavailable: '<code>{{sym}}</code> tidak ada di <b>{{exchange}}</b>, jadi zonanya tidak bisa dicari.',
  toastZoneLoadFailed: 'Zona {{sym}} kamu gagal dimuat.',
  toastOverlayLoadFailed: 'Zona supply dan demand {{sym}} gagal dimuat.',
};
