import type { ExtraPriceLine } from '#chart/ChartCardProps';
import type { PriceLine } from '#charting/PriceLines';
import { pricedLine } from './pricedLine';

/** Lines that the screen gives to its chart. */
export const extraLines = (lines: readonly ExtraPriceLine[]): readonly PriceLine[] =>
  lines.flatMap(({ price, color, width, dashed = true, axisLabel = false, title }, index) =>
    pricedLine(`extra${index}`, price, {
      color,
      width,
      dash: dashed ? 'dashed' : 'solid',
      hasLabel: axisLabel,
      title,
    }),
  );
