/**
 * Indonesian tip for a percentage of the margin in use, which already includes leverage: $10
 * gained on a margin of $100 is 10%, also at 5×.
 */
export const kpi = {
  kpi: {
    grid: {
      netPctRoeTip: 'Terhadap margin yang dipakai, jadi sudah termasuk leverage',
    },
  },
};
