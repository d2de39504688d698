/**
 * Labels the active lens, a narrowed view of the journal, and its removal.
 */
export const lens = {
  lens: {
    prefix: 'Lens',
    clear: 'Clear the lens',
  },
};
