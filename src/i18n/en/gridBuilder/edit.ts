/**
 * Labels the editing of a grid bot. The hint compares capital and need: 50, 20 grids and 100 give
 * "The capital is $50; 20 grids need $100."
 */
export const edit = {
  editTitle: 'Edit grid bot',
  structureHeading: 'Structure',
  chipFrozenTitle: '{{label}} can no longer be changed',
  fieldPreset: 'Preset',
  belowMinEdit: "${{perLevel}} per level is below {{exchange}}'s minimum.",
  belowMinEditHint: 'The capital is ${{capital}}; {{count}} grids need ${{needed}}.',
  saveChanges: 'Save changes',
};
