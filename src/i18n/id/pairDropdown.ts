/**
 * Indonesian title for choosing a trading pair.
 */
export const pairDropdown = {
  pickTitle: 'Pilih pair',
};
