/**
 * Narrows the journal to trades with {{name}}, shown in curly quotes.
 */
export const lensjump = {
  lensjump: {
    label: 'Lihat hanya',
    tip: 'Tampilkan hanya trade dengan “{{name}}”',
  },
};
