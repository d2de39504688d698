/**
 * Labels chart lines; the line placeholder takes a finished label, so "Entry" gives "New Entry"
 * and "Remove the Entry line".
 */
export const lines = {
  garisMasuk: 'Entry',
  garisBaru: 'New {{line}}',
  hapusGarisPreview: 'Remove the {{line}} line',
};
