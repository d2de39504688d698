export const edge = {
  edge: {
    title: 'Keunggulan {{name}}',
    avgR: 'Rata-rata R',
    winRate: 'Win rate',
    vsTarget: 'target {{v}}',
    sub: '{{count}} trade, {{decided}} selesai menang atau kalah',
    lowSample: 'terlalu sedikit untuk disimpulkan',
  },
};
