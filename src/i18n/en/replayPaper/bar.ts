/**
 * Texts for quick practice trading: placing, cancelling a direction, changing the type, and the
 * panel that opens and closes.
 */
export const bar = {
  barLatihan: 'Quick practice trading',
  latihan: 'PRACTICE',
  batalArah: 'Cancel the direction',
  gantiTipe: 'Change to {{tipe}}',
  konfirmasi: 'Place',
  bukaPanel: 'Open the practice panel',
  tutupPanel: 'Close the practice panel',
};
