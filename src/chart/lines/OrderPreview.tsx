import { useMemo } from 'react';
import { useStore } from 'zustand';
import { useChartScene } from '#chart/ChartScene';
import type { ChartOrderPreview } from '#core/stores/chartOrderPreviewStore';
import { orderPanelBridgeStore, panelOf } from '#core/stores/orderPanelBridgeStore';
import { replayStore } from '#core/stores/replayStore';
import { PreviewButtons } from './PreviewButtons';
import { type PreviewPrice, previewLines } from './previewLines';
import { usePriceLines } from './usePriceLines';

/** The lines of an order that is being prepared. What is dragged or taken away here changes in the order panel. */
export function OrderPreview({ preview }: { readonly preview: ChartOrderPreview }) {
  const { palette, slot } = useChartScene();
  const isReplaying = useStore(replayStore, ({ active, pemilik }) => active && pemilik === slot);
  const { pair } = preview;
  const drop = useMemo(() => {
    if (isReplaying) return null;
    return (kind: PreviewPrice, price: number) =>
      panelOf(pair)(orderPanelBridgeStore.getState())?.aturHarga?.(kind, price) ?? false;
  }, [isReplaying, pair]);
  usePriceLines(useMemo(() => previewLines(preview, palette, drop), [preview, palette, drop]));
  return isReplaying ? null : <PreviewButtons preview={preview} />;
}
