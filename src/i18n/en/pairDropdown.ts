/**
 * Title for choosing a pair.
 */
export const pairDropdown = {
  pickTitle: 'Choose a pair',
};
