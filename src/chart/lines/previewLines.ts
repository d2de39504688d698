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

/** The order that the panel is about to send; `drop` makes its lines draggable. */
export function previewLines(
  preview: ChartOrderPreview,
  palette: ChartPalette,
  drop: ((kind: PreviewPrice, price: number) => boolean) | null,
): readonly PriceLine[] {
  const { entry, entryZone, sl, tps, liq } = preview;
  const entryLook = { color: palette.userLine, dash: 'large', title: 'Entry' } as const;
  const lines = [
    ...pricedLine('preview:entry', entry, entryLook),
    ...(entryZone ?? []).flatMap((bound, index) => pricedLine(`preview:zone${index}`, bound, entryLook)),
    ...exitLines('preview', { sl, tps, liq }, palette, 'large'),
  ];
  if (!drop) return lines;
  const draggable = previewPrices(preview);
  return lines.map((line) => {
    const kind = DRAGGED.get(line.key);
    return kind && draggable[kind] !== null ? { ...line, drop: (price) => drop(kind, price) } : line;
  });
}
