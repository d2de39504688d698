/**
 * Indonesian label for closing, kept under the key `sheet`.
 */
export const sheet = {
  sheet: {
    close: 'Tutup',
  },
};
