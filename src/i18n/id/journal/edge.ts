/**
 * {{count}} includes undecided trades, {{decided}} does not: 10 trades may have 8 decided.
 */
export const edge = {
  edge: {
    title: 'Keunggulan {{name}}',
    avgR: 'Rata-rata R',
    vsTarget: 'target {{v}}',
    sub: '{{count}} trade, {{decided}} selesai menang atau kalah',
    lowSample: 'terlalu sedikit untuk disimpulkan',
  },
};
