/*
 * Draws a path through the clicked points and a small tag beside each point that has a label. The
 * six tools share one shape, `PATTERN`, which takes everything but painting from `PATH`. Which
 * labels appear depends on the `variant` of the drawing that is painted, not on the tool object.
 */
import { PATTERN_FONT, widthOf } from '#engines/drawings/canvasMarks';
import type { DrawingShape } from '#engines/drawings/DrawingShape';
import type { DrawingTool } from '#engines/drawings/DrawingTool';
import { defineFigure } from '#engines/drawings/defineFigure';
import { labelGround, labelInk } from '#engines/drawings/labelColors';
import { patternLabels } from '#engines/drawings/patternLabels';
import { POINT_LIST } from '#engines/drawings/pointKinds';

const PATH = defineFigure(POINT_LIST, { type: 'pattern', figure: (points) => ({ lines: [points] }) });

const PATTERN: DrawingShape = {
  ...PATH,
  paint(sheet, ink, points, drawing) {
    PATH.paint(sheet, ink, points, drawing);
    const { g } = sheet;
    // The check narrows the type, since `variant` is read from pattern drawings only. Others get
    // the path without tags.
    const labels = drawing.type === 'pattern' ? patternLabels(drawing.variant) : [];
    g.font = PATTERN_FONT;
    g.textAlign = 'left';
    g.textBaseline = 'middle';
    // A point without a label, or with an empty one, drops out here, because `flatMap` adds
    // nothing for an empty array. The path still runs through it.
    const tags = points.flatMap(({ x, y }, index) => {
      const text = labels[index];
      return text ? { x, y, text, width: widthOf(g, PATTERN_FONT, text) + 8 } : [];
    });
    g.fillStyle = labelGround(sheet.palette);
    // All grounds come before all texts, so that the ground of one tag can't cover the text of a
    // neighbour. The ground reaches from y - 20 to y - 6, and the text has its middle at y - 13.
    for (const { x, y, width } of tags) g.fillRect(x - width / 2, y - 20, width, 14);
    g.fillStyle = labelInk(ink.isSelected ? ink.color : sheet.palette.line, sheet.palette);
    for (const { x, y, text, width } of tags) g.fillText(text, x - width / 2 + 4, y - 13);
  },
};

/**
 * `shape` is the same object in all six tools, so a change to `PATTERN` shows in each of them.
 */
export const xabcd: DrawingTool = {
  key: 'pat_xabcd',
  group: 'Patterns',
  title: 'XABCD Pattern: click 5 points (X,A,B,C,D)',
  icon: { lines: 'M2 19L7 5L12 14L17 8L22 20' },
  input: 'pattern',
  shape: PATTERN,
  variant: 'xabcd',
};

export const abcd: DrawingTool = {
  key: 'pat_abcd',
  group: 'Patterns',
  title: 'ABCD Pattern: click 4 points (A,B,C,D)',
  icon: { lines: 'M3 19L9 6L15 16L21 4' },
  input: 'pattern',
  shape: PATTERN,
  variant: 'abcd',
};

export const headAndShoulders: DrawingTool = {
  key: 'pat_hns',
  group: 'Patterns',
  title: 'Head & Shoulders: click 7 points (LS,H,RS)',
  icon: { lines: 'M2 19L5 11L8 16L12 4L16 16L19 11L22 19' },
  input: 'pattern',
  shape: PATTERN,
  variant: 'hns',
};

export const triangle: DrawingTool = {
  key: 'pat_triangle',
  group: 'Patterns',
  title: 'Triangle: click 5 points (A-E)',
  icon: { lines: 'M4 4L21 11M4 20L21 13', dashed: 'M4 4V20' },
  input: 'pattern',
  shape: PATTERN,
  variant: 'triangle',
};

/**
 * Painted just like the chart patterns; only the texts, the icon, `group` and `variant` set it
 * apart.
 */
export const elliottImpulse: DrawingTool = {
  key: 'pat_ei',
  group: 'Elliott',
  title: 'Elliott Impulse: click 6 points (0,1,2,3,4,5)',
  icon: { lines: 'M2 21L6 13L9 17L15 6L18 11L22 3' },
  input: 'pattern',
  shape: PATTERN,
  variant: 'elliott_impulse',
};

export const elliottCorrection: DrawingTool = {
  key: 'pat_eabc',
  group: 'Elliott',
  title: 'Elliott Correction: click 4 points (0,A,B,C)',
  icon: { lines: 'M3 5L9 17L15 9L21 20' },
  input: 'pattern',
  shape: PATTERN,
  variant: 'elliott_abc',
};
