import { useCallback, useEffect, useMemo, useState } from 'react';
import { useStore } from 'zustand';
import { useChartScene } from '#chart/ChartScene';
import { useOnHost } from '#chart/useOnHost';
import type { ChartOrderPreview } from '#core/stores/chartOrderPreviewStore';
import { orderPanelBridgeStore, panelOf } from '#core/stores/orderPanelBridgeStore';
import { replayStore } from '#core/stores/replayStore';
import { useTranslate } from '#i18n/useTranslate';
import { createExitFit } from './createExitFit';
import { PreviewButtons } from './PreviewButtons';
import { type PreviewDrag, type PreviewPrice, previewLines } from './previewLines';
import { usePriceLines } from './usePriceLines';

interface OrderPreviewProps {
  readonly preview: ChartOrderPreview;
  /** Marks the lines as new where a position has lines with the same names. */
  readonly isNew: boolean;
}

/** Lines of the order in the order panel. Dragging or removing one changes the panel. */
export function OrderPreview({ preview, isNew }: OrderPreviewProps) {
  const t = useTranslate();
  const { palette, slot } = useChartScene();
  const isReplaying = useStore(replayStore, ({ active, owner }) => active && owner === slot);
  const { pair } = preview;
  const [held, setHeld] = useState<PreviewPrice | null>(null);
  const drag = useMemo<PreviewDrag | null>(
    () =>
      isReplaying
        ? null
        : {
            onDrag: (kind, price) => setHeld(price === null ? null : kind),
            drop: (kind, price) => panelOf(pair)(orderPanelBridgeStore.getState())?.setPrice?.(kind, price) ?? false,
          },
    [isReplaying, pair],
  );
  const nameOf = useCallback((line: string) => (isNew ? t('chartCard.garisBaru', { line }) : line), [isNew, t]);
  usePriceLines(
    useMemo(
      () => previewLines(preview, palette, drag).map((line) => ({ ...line, title: line.title && nameOf(line.title) })),
      [preview, palette, drag, nameOf],
    ),
  );
  const fit = useOnHost(createExitFit);
  const { sl, tps } = preview;
  useEffect(() => fit?.show(isReplaying ? [] : [...(sl === null ? [] : [sl]), ...tps]), [fit, isReplaying, sl, tps]);
  return isReplaying ? null : <PreviewButtons preview={preview} held={held} nameOf={nameOf} />;
}
