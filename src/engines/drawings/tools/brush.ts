/*
 * Defines a freehand tool whose stroke is one line through a list of points of any length.
 */
import type { DrawingTool } from '#engines/drawings/DrawingTool';
import { defineFigure } from '#engines/drawings/defineFigure';
import { POINT_LIST } from '#engines/drawings/pointKinds';

export const brush: DrawingTool = {
  key: 'brush',
  group: 'Shapes',
  title: 'Brush: click-hold-drag to draw freely (freehand)',
  icon: { lines: 'M2 14C5 4 9 4 12 12S19 20 22 10' },
  input: 'freehand',
  hints: ['chartCard.hintBrush'],
  shape: defineFigure(POINT_LIST, {
    type: 'brush',
    hasLineStyle: true,
    figure: (points) => ({ lines: [points] }),
    // A stroke can have very many points, so none of them becomes a handle.
    handles: () => [],
  }),
};
