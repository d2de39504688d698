import type { ChartPalette } from '#charting/ChartPalette';
import type { PriceLine } from '#charting/PriceLines';
import type { ChartOrderPreview } from '#core/stores/chartOrderPreviewStore';
import { exitLines } from './exitLines';
import { pricedLine } from './pricedLine';

/** The prices of a preview that can be dragged, and taken away, on the chart. */
export type PreviewPrice = 'entry' | 'sl' | 'tp';

/** Only a single take profit can be told from the others by its name. */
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
  /** Answers whether the price is taken. */
  readonly drop: (kind: PreviewPrice, price: number) => boolean;
}

/** The order that the panel is about to send; its lines can be dragged where somebody hears of it. */
export function previewLines(
  preview: ChartOrderPreview,
  palette: ChartPalette,
  drag: PreviewDrag | null,
): readonly PriceLine[] {
  const { entry, entryZone, sl, tps, liq } = preview;
  const entryLook = { color: palette.userLine, dash: 'large', title: 'Entry' } as const;
  const lines = [
    ...pricedLine('preview:entry', entry, entryLook),
    ...(entryZone ?? []).flatMap((bound, index) => pricedLine(`preview:zone${index}`, bound, entryLook)),
    ...exitLines('preview', { sl, tps, liq }, palette, 'large'),
  ];
  if (!drag) return lines;
  const draggable = previewPrices(preview);
  return lines.map((line) => {
    const kind = DRAGGED.get(line.key);
    if (!kind || draggable[kind] === null) return line;
    return { ...line, onDrag: (price) => drag.onDrag(kind, price), drop: (price) => drag.drop(kind, price) };
  });
}
