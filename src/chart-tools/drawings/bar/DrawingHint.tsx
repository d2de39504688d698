/*
 * Shows the first hint of the chosen tool, and the second, if there is one, once the draft has two
 * points.
 */
import { useStore } from 'zustand';
import type { DrawingDesk } from '#chart-tools/drawings/createDrawingDesk';
import { DRAWING_TOOLS } from '#engines/drawings/drawingTools';
import { useTranslate } from '#i18n/useTranslate';

/** Says how to use the chosen tool. */
export function DrawingHint({ desk }: { readonly desk: DrawingDesk }) {
  const t = useTranslate();
  const toolKey = useStore(desk, ({ tool }) => tool);
  const hasLine = useStore(desk, ({ draft }) => draft !== null && draft.points.length > 1);
  // With no tool chosen, or one without hints, `first` is undefined and nothing is shown.
  const [first, afterLine] = DRAWING_TOOLS.find(({ key }) => key === toolKey)?.hints ?? [];
  if (!first) return null;
  return (
    <p className="drawing-hint" role="status">
      {t(hasLine && afterLine ? afterLine : first)}
    </p>
  );
}
