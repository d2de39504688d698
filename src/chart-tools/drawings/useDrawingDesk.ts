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
  /** Elsewhere they are only looked at. */
  readonly canDraw: boolean;
}

/** Brings a pair's drawings onto a chart, with all that the user can do with them there. */
export function useDrawingDesk({ host, slot, symbol, timeframe, palette, canDraw }: DrawnOn): DrawingDesk {
  const desk = useMemo(() => createDrawingDesk(() => host.space), [host]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: what was begun or selected is for the bars it was seen on
  useLayoutEffect(() => desk.show(symbol), [desk, symbol, timeframe]);
  useEffect(() => drawingList(symbol).open(canDraw), [symbol, canDraw]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the desk has told the new pair by now
  useEffect(() => showDrawings(host, desk, slot, palette), [host, desk, slot, palette, symbol]);
  useEffect(() => {
    if (!canDraw) return;
    return joinStops(
      host.presses('tool', drawingPresses(host, desk)),
      host.presses('drawing', selectionPresses(host, desk, fibSettings(slot).getState)),
      // What lies behind them, a zone say, may mean the press.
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
