/**
 * Describes three zone events by depth: approaching, touching the first line, reaching the far
 * line.
 */
export const zoneEvents = {
  zoneEvApproach: 'Harga mendekati zona',
  zoneEvTouchNear: 'Harga menyentuh garis pertama',
  zoneEvTouchFar: 'Harga menembus sampai garis jauh',
};
