/**
 * Indonesian texts for trade results measured in R, the loss at the stop loss; trades without a
 * stop are only counted, in `unratedNote`.
 */
export const rhist = {
  rhist: {
    title: 'Hasil dalam R',
    tip: '1R adalah kerugian trade kalau kena stop loss. Batang “+2R” berisi untung 1R sampai 2R, “−2R” rugi 1R sampai 2R.',
    subRated: '{{rated}} dinilai · rata-rata {{avg}}',
    unratedNote: '{{count}} tanpa stop loss, jadi tanpa hasil dalam R.',
  },
};
