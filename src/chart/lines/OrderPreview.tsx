/*
 * Turns the order in the panel into draggable lines, remove buttons and a visible price range. The
 * lines come from `previewLines` and reach the chart through `usePriceLines`; a drop goes back to
 * the panel through the bridge store. `held` links the two views: a drag sets it, and
 * `PreviewButtons` hides the button of that line.
 */
import { useCallback, useEffect, useMemo, useState } from 'react';
import { useChartScene } from '#chart/ChartScene';
import { useOnHost } from '#chart/useOnHost';
import type { ChartOrderPreview } from '#core/stores/chartOrderPreviewStore';
import { orderPanelBridgeStore, panelOf } from '#core/stores/orderPanelBridgeStore';
import { useTranslate } from '#i18n/useTranslate';
import { createExitFit } from './createExitFit';
import { PreviewButtons } from './PreviewButtons';
import { type PreviewDrag, type PreviewPrice, previewLines } from './previewLines';
import { usePriceLines } from './usePriceLines';

interface OrderPreviewProps {
  readonly preview: ChartOrderPreview;
  /** Marks the lines as new where a position or a waiting order has lines with the same names. */
  readonly isNew: boolean;
}

/** Lines of the order in the order panel. Dragging or removing one changes the panel. */
export function OrderPreview({ preview, isNew }: OrderPreviewProps) {
  const t = useTranslate();
  const { palette } = useChartScene();
  const { pair } = preview;
  const [held, setHeld] = useState<PreviewPrice | null>(null);
  const drag = useMemo<PreviewDrag>(
    () => ({
      onDrag: (kind, price) => setHeld(price === null ? null : kind),
      // Reads the store at the moment of the drop, so `drag` depends on the pair alone. Without a
      // panel for the pair, or without its `setPrice`, the price counts as not accepted.
      drop: (kind, price) => panelOf(pair)(orderPanelBridgeStore.getState())?.setPrice?.(kind, price) ?? false,
    }),
    [pair],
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
  // Entry is left out: only stop and targets widen the scale.
  useEffect(() => fit?.show([...(sl === null ? [] : [sl]), ...tps]), [fit, sl, tps]);
  return <PreviewButtons preview={preview} held={held} nameOf={nameOf} />;
}
