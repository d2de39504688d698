/**
 * Offers to narrow the journal to trades with one name; that name appears inside quotation marks.
 */
export const lensjump = {
  lensjump: {
    label: 'Look only at',
    tip: 'Show only trades with “{{name}}”',
  },
};
