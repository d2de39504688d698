/*
 * Draws a typed label at one point. Painting, hit test, handles and bounds all ask `textBox` for
 * the box, so they agree on its place and size. Members that read the text check the type of the
 * drawing first, and do nothing or fall back for other types.
 */
import type { DrawingTool } from '#engines/drawings/DrawingTool';
import { defineShape } from '#engines/drawings/defineShape';
import { boxAround } from '#engines/drawings/geometry/boxAround';
import { isWithin } from '#engines/drawings/geometry/isWithin';
import { labelGround } from '#engines/drawings/labelColors';
import { onePoint } from '#engines/drawings/pointKinds';
import { resizeTextBox, TEXT_INSET, textBox } from '#engines/drawings/textBox';
import { labelFont } from '#engines/drawings/textLabel';

export const text: DrawingTool = {
  key: 'text',
  group: 'Annotations',
  title: 'Text: click chart, type label',
  icon: { lines: 'M5 8V5H19V8M12 5V19M9 19H15' },
  input: 'point',
  shape: defineShape(onePoint('time', 'price'), {
    type: 'text',
    paint({ g, palette }, { color, isSelected }, [point], drawing) {
      if (drawing.type !== 'text') return;
      const { left, top, right, bottom, scaleX, scaleY } = textBox(drawing, point);
      if (isSelected) {
        g.fillStyle = labelGround(palette);
        g.fillRect(left, top, right - left, bottom - top);
        g.setLineDash([4, 3]);
        g.lineWidth = 1;
        // A stroke lies half on each side of its path, so the half pixel keeps the frame of width
        // 1 inside the box.
        g.strokeRect(left + 0.5, top + 0.5, right - left - 1, bottom - top - 1);
        g.setLineDash([]);
      }
      g.save();
      // The origin moves before the scaling. The text can then be drawn at 0, 0 and grows from its
      // left edge, without its position being scaled too.
      g.translate(left + TEXT_INSET, point.y);
      g.scale(scaleX, scaleY);
      g.font = labelFont(drawing.style?.fontSize);
      g.textAlign = 'left';
      g.textBaseline = 'middle';
      if (!isSelected) {
        // The outline keeps the text readable over candles.
        g.strokeStyle = palette.bg;
        // The scale also widens strokes, so it is divided out: at scale 2 the width is 1.5, which
        // shows as 3 pixels. The 0.01 prevents a division by zero.
        g.lineWidth = 3 / Math.max(scaleX, scaleY, 0.01);
        g.lineJoin = 'round';
        g.setLineDash([]);
        g.strokeText(drawing.text, 0, 0);
      }
      // Filled after the outline, whose inner half would otherwise cover the letters.
      g.fillStyle = color;
      g.fillText(drawing.text, 0, 0);
      g.restore();
    },
    // While the user types, the text is in an input field.
    preview() {},
    isHit: (_, at, reach, [point], drawing) => drawing.type === 'text' && isWithin(at, textBox(drawing, point), reach),
    // Index 0 is the handle that moves the text; 1, 2 and 3 are the right side, the bottom and the
    // corner, which `resize` accepts.
    handles([point], drawing, isSelected) {
      if (drawing.type !== 'text') return [];
      const { left, top, right, bottom } = textBox(drawing, point);
      const moving = { x: left, y: (top + bottom) / 2 };
      if (!isSelected) return [moving];
      return [moving, { x: right, y: moving.y }, { x: (left + right) / 2, y: bottom }, { x: right, y: bottom }];
    },
    // Null means that this handle does not resize.
    resize: (drawing, index, [point], to) =>
      drawing.type === 'text' && index > 0 ? resizeTextBox(drawing, index, point, to) : null,
    bounds: (_, [point], drawing) => (drawing.type === 'text' ? textBox(drawing, point) : boxAround([point])),
  }),
};
