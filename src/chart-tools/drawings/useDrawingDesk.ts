import { useEffect, useLayoutEffect, useMemo } from 'react';
import { joinStops } from '#base/joinStops';
import type { ChartHost } from '#charting/ChartHost';
import type { ChartPalette } from '#charting/ChartPalette';
import type { ChartSlot } from '#core/stores/replayStore';
import { createDrawingDesk, type DrawingDesk } from './createDrawingDesk';
import { drawingList } from './drawingList';
import { drawingPresses } from './drawingPresses';
import { fibSettings } from './fibSettings';
import { selectionPresses } from './selectionPresses';
import { showDrawings } from './showDrawings';

interface DrawnOn {
  readonly host: ChartHost;
  readonly slot: ChartSlot;
  readonly symbol: string;
  readonly timeframe: string;
  readonly palette: ChartPalette;
  /** False only shows the drawings. */
  readonly canDraw: boolean;
}

/** Shows a pair's drawings on a chart, and lets the user draw there. */
export function useDrawingDesk({ host, slot, symbol, timeframe, palette, canDraw }: DrawnOn): DrawingDesk {
  const desk = useMemo(() => createDrawingDesk(() => host.space), [host]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a selected or unfinished drawing belongs to the bars it was seen on
  useLayoutEffect(() => desk.show(symbol), [desk, symbol, timeframe]);
  useEffect(() => drawingList(symbol).open(canDraw), [symbol, canDraw]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: `desk.show` has set the pair by now
  useEffect(() => showDrawings(host, desk, slot, palette), [host, desk, slot, palette, symbol]);
  useEffect(() => {
    if (!canDraw) return;
    return joinStops(
      host.presses('tool', drawingPresses(host, desk)),
      host.presses('drawing', selectionPresses(host, desk, fibSettings(slot).getState)),
      // The press may be for something behind the drawings, like a zone.
      host.presses('ground', {
        tap() {
          if (desk.getState().selected.length > 0) desk.setState({ selected: [] });
          return false;
        },
      }),
    );
  }, [host, desk, slot, canDraw]);
  return desk;
}
