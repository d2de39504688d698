/**
 * English tip for a grid's net percentage, which is measured against the margin in use.
 */
export const kpi = {
  kpi: {
    grid: {
      netPctRoeTip: 'Of the margin in use, so leverage is part of it',
    },
  },
};
