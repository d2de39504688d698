/**
 * The label that closes an overlay.
 */
export const overlays = {
  close: 'Close',
};
