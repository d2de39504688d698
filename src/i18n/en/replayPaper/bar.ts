export const bar = {
  barLatihan: 'Quick practice trading',
  latihan: 'PRACTICE',
  batalArah: 'Cancel the direction',
  gantiTipe: 'Change to {{tipe}}',
  konfirmasi: 'Place',
  tutup: 'Close',
  bukaPanel: 'Open the practice panel',
  tutupPanel: 'Close the practice panel',
};
