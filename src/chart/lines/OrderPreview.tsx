import { useMemo, useState } from 'react';
import { useStore } from 'zustand';
import { useChartScene } from '#chart/ChartScene';
import type { ChartOrderPreview } from '#core/stores/chartOrderPreviewStore';
import { orderPanelBridgeStore, panelOf } from '#core/stores/orderPanelBridgeStore';
import { replayStore } from '#core/stores/replayStore';
import { PreviewButtons } from './PreviewButtons';
import { type PreviewDrag, type PreviewPrice, previewLines } from './previewLines';
import { usePriceLines } from './usePriceLines';

/** The lines of an order that is being prepared. What is dragged or taken away here changes in the order panel. */
export function OrderPreview({ preview }: { readonly preview: ChartOrderPreview }) {
  const { palette, slot } = useChartScene();
  const isReplaying = useStore(replayStore, ({ active, pemilik }) => active && pemilik === slot);
  const { pair } = preview;
  const [held, setHeld] = useState<PreviewPrice | null>(null);
  const drag = useMemo<PreviewDrag | null>(
    () =>
      isReplaying
        ? null
        : {
            onDrag: (kind, price) => setHeld(price === null ? null : kind),
            drop: (kind, price) => panelOf(pair)(orderPanelBridgeStore.getState())?.aturHarga?.(kind, price) ?? false,
          },
    [isReplaying, pair],
  );
  usePriceLines(useMemo(() => previewLines(preview, palette, drag), [preview, palette, drag]));
  return isReplaying ? null : <PreviewButtons preview={preview} held={held} />;
}
