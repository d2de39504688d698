/**
 * English texts for failed actions. `jawabanHilang` leaves the outcome open, because without an
 * answer it is unknown.
 */
export const aksiGagal = {
  jawabanHilang:
    'The connection dropped before there was an answer. It MAY still have worked. Check before trying again.',
  simpanPreferensi: 'Failed to save your preferences.',
};
