/** Changing an existing bot. */
export const edit = {
  editTitle: 'Ubah grid bot',
  structureHeading: 'Struktur',
  chipFrozenTitle: '{{label}} tidak bisa diubah lagi',
  fieldPreset: 'Preset',
  belowMinEdit: '${{perLevel}} per level di bawah minimum {{exchange}}.',
  belowMinEditHint: 'Modal ${{capital}}, sedangkan {{count}} grid memerlukan ${{needed}}.',
  saveChanges: 'Simpan perubahan',
};
