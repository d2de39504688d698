/**
 * Indonesian choices for how long an alert lasts. The default has two wordings, 30 days or no
 * limit.
 */
export const picker = {
  label: 'Masa berlaku',
  modeDefault: 'Bawaan (30 hari)',
  modeDefaultForever: 'Bawaan (tanpa batas)',
  modeNever: 'Tanpa batas',
  modeAt: 'Sampai tanggal',
};
