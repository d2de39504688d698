/*
 * Keeps a chart's overlay and price lines in step with three stores: the desk, the pair's list and
 * the list's `held` drawings. Changes reach the painters through subscriptions, and the returned
 * function ends these and removes what was added to the chart. A drawing being dragged covers its
 * stored version until it is dropped.
 */
import { joinStops } from '#base/joinStops';
import type { Stop } from '#base/Stop';
import type { ChartHost } from '#charting/ChartHost';
import { CHART_THEMES, type ChartPalette } from '#charting/ChartPalette';
import type { PriceLine } from '#charting/PriceLines';
import type { ChartSlot } from '#core/stores/replayStore';
import type { Drawing, HorizontalDrawing, HorizontalRayDrawing } from '#engines/drawings/Drawing';
import { paintDraft } from '#engines/drawings/paintDraft';
import { paintDrawings } from '#engines/drawings/paintDrawings';
import type { DrawingDesk } from './createDrawingDesk';
import { drawingList } from './drawingList';
import { fibSettings } from './fibSettings';

const isLevel = (drawing: Drawing): drawing is HorizontalDrawing | HorizontalRayDrawing =>
  drawing.type === 'horizontal' || drawing.type === 'hray';

/**
 * Only horizontal lines and rays have one price to mark. A ray's entry is flagged as hidden but
 * keeps its label.
 */
function priceLines(drawings: readonly Drawing[], color: string): readonly PriceLine[] {
  return drawings.filter(isLevel).map(({ id, price, type }) => {
    const isRay = type === 'hray';
    return { key: id, price, color, width: 1, hasLabel: true, isHidden: isRay, title: isRay ? 'Ray' : 'Line' };
  });
}

/** Paints the drawings of the desk's pair on a chart, and their prices on its scale, without rendering a component. */
export function showDrawings(host: ChartHost, desk: DrawingDesk, slot: ChartSlot, colors: ChartPalette): Stop {
  const overlay = host.overlay('trend');
  const lines = host.priceLines();
  const fibs = fibSettings(slot);
  // The pair is read once. When the desk turns to another pair, the caller has to stop this and
  // call it again.
  const list = drawingList(desk.getState().symbol);
  // `isLight` compares by identity, so a copy of the light theme would not count as light.
  const palette = {
    line: colors.userLine,
    preview: colors.userLinePreview,
    selected: colors.userLineSelected,
    handle: colors.userLine,
    bg: colors.bg,
    isLight: colors === CHART_THEMES.light,
  };

  // Held drawings take the place of those with the same id, so the order of painting does not
  // change during a drag. A held one whose id has left the list is not shown.
  function shown(): readonly Drawing[] {
    const { drawings } = list.getState();
    const held = list.held.getState().drawings;
    if (held.length === 0) return drawings;
    const moved = new Map(held.map((drawing) => [drawing.id, drawing]));
    return drawings.map((drawing) => moved.get(drawing.id) ?? drawing);
  }
  function repaint(): void {
    const { selected, draft } = desk.getState();
    const drawings = shown();
    const isEmpty = drawings.length === 0 && !draft;
    overlay.show(
      isEmpty
        ? null
        : (g, space) => {
            // The painter reads the fib settings whenever it runs, but drawings, selection and
            // draft are those of the last `repaint`.
            const sheet = { g, space, palette, fibs: fibs.getState() };
            paintDrawings(sheet, drawings, selected);
            if (draft) paintDraft(sheet, draft);
          },
    );
  }
  const showLines = () => lines.show(priceLines(shown(), palette.line));

  // A subscription reports only later changes, so the present state is painted by hand first.
  repaint();
  showLines();
  return joinStops(
    desk.subscribe(repaint),
    fibs.subscribe(repaint),
    list.subscribe(repaint),
    list.subscribe(showLines),
    list.held.subscribe(repaint),
    list.held.subscribe(({ drawings }, before) => {
      // The state before counts too: when a dragged level is put back, `held` is empty, and its
      // price line still has to return.
      if (drawings.some(isLevel) || before.drawings.some(isLevel)) showLines();
    }),
    overlay.remove,
    lines.remove,
  );
}
