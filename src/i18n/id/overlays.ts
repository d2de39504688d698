/**
 * Indonesian label for closing an overlay.
 */
export const overlays = {
  close: 'Tutup',
};
