import type { ExtraPriceLine } from '#chart/ChartCardProps';
import type { PriceLine } from '#charting/PriceLines';
import { pricedLine } from './pricedLine';

/** What the screen around the chart wants to see on it. */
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
