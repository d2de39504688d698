export const rhist = {
  rhist: {
    title: 'Hasil dalam R',
    tip: '1R adalah kerugian trade kalau kena stop loss. +2R berarti untung dua kalinya.',
    subRated: '{{rated}} dinilai · rata-rata {{avg}}',
    unratedNote: '{{count}} tanpa stop loss, jadi tanpa hasil dalam R.',
  },
};
