import { useStore } from 'zustand';
import type { DrawingDesk } from '#chart-tools/drawings/createDrawingDesk';
import type { ToolKey } from '#engines/drawings/DrawingTool';
import { useTranslate } from '#i18n/useTranslate';

/** What to do first, and what once the first line is there. */
const HINTS: { readonly [key in ToolKey]?: readonly [first: string, then?: string] } = {
  horizontal: ['chartCard.hintHorizontal'],
  vertical: ['chartCard.hintVertical'],
  trend: ['chartCard.hintTrend'],
  rectangle: ['chartCard.hintRectangle'],
  channel: ['chartCard.hintChannelStart', 'chartCard.hintChannelParallel'],
  pitchfork: ['chartCard.hintPitchforkStart', 'chartCard.hintPitchforkThird'],
  brush: ['chartCard.hintBrush'],
  fibonacci: ['chartCard.hintFibonacci'],
  position: ['chartCard.hintPosition'],
};

/** How the tool in hand is used. */
export function DrawingHint({ desk }: { readonly desk: DrawingDesk }) {
  const t = useTranslate();
  const tool = useStore(desk, (state) => state.tool);
  const hasLine = useStore(desk, ({ draft }) => draft !== null && draft.points.length > 1);
  const [first, then] = (tool && HINTS[tool]) ?? [];
  if (!first) return null;
  return (
    <p className="drawing-hint" role="status">
      {t(hasLine && then ? then : first)}
    </p>
  );
}
