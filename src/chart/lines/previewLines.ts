import type { ChartPalette } from '#charting/ChartPalette';
import type { PriceLine } from '#charting/PriceLines';
import type { ChartOrderPreview } from '#core/stores/chartOrderPreviewStore';
import { exitLines } from './exitLines';
import { pricedLine } from './pricedLine';

/** Prices of an order preview that can be dragged and removed on the chart. */
export type PreviewPrice = 'entry' | 'sl' | 'tp';

/** Prices that can be changed on the chart, otherwise null. Of several take profits none can. */
export const previewPrices = ({ sumber, entry, sl, tps }: ChartOrderPreview): Record<PreviewPrice, number | null> =>
  sumber === 'trade'
    ? { entry, sl, tp: tps.length === 1 ? (tps[0] ?? null) : null }
    : { entry: null, sl: null, tp: null };

const DRAGGED: ReadonlyMap<string, PreviewPrice> = new Map([
  ['preview:entry', 'entry'],
  ['preview:sl', 'sl'],
  ['preview:tp0', 'tp'],
]);

export interface PreviewDrag {
  readonly onDrag: (kind: PreviewPrice, price: number | null) => void;
  /** Returns whether the price is accepted. */
  readonly drop: (kind: PreviewPrice, price: number) => boolean;
}

/** Lines of the order that the panel is about to send. */
export function previewLines(
  preview: ChartOrderPreview,
  palette: ChartPalette,
  drag: PreviewDrag,
): readonly PriceLine[] {
  const { entry, entryZone, sl, tps, liq } = preview;
  const entryLook = { color: palette.userLine, dash: 'large', title: 'Entry' } as const;
  const lines = [
    ...pricedLine('preview:entry', entry, entryLook),
    ...(entryZone ?? []).flatMap((bound, index) => pricedLine(`preview:zone${index}`, bound, entryLook)),
    ...exitLines('preview', { sl, tps, liq }, palette, 'large'),
  ];
  const draggable = previewPrices(preview);
  return lines.map((line) => {
    const kind = DRAGGED.get(line.key);
    if (!kind || draggable[kind] === null) return line;
    return { ...line, onDrag: (price) => drag.onDrag(kind, price), drop: (price) => drag.drop(kind, price) };
  });
}
