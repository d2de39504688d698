/*
 * Creates the drawing desk for the chart of the scene and ties it to the chart's host: the desk's
 * current tool decides the crosshair, and DrawingControls works on the same desk.
 */
import { useEffect } from 'react';
import { useStore } from 'zustand';
import { useChartScene } from '#chart/ChartScene';
import { useChartSettings } from '#chart/settings/chartSettings';
import { useDrawingDesk } from '#chart-tools/drawings/useDrawingDesk';
import { DrawingControls } from './DrawingControls';

/** The user's drawings on the chart. */
export function ChartDrawings() {
  const { host, slot, pair, timeframe, palette, props } = useChartScene();
  const { showDrawings: canDraw = true } = props;
  const desk = useDrawingDesk({ host, slot, symbol: pair.sym, timeframe, palette, canDraw });

  const isDrawing = useStore(desk, ({ tool }) => tool !== null);
  const { cursor } = useChartSettings(slot);
  // The crosshair is a cross while a tool is active; when the tool is null again, the cursor from
  // the settings returns.
  useEffect(() => host.style({ crosshair: isDrawing ? 'cross' : cursor }), [host, isDrawing, cursor]);
  return canDraw ? <DrawingControls desk={desk} /> : null;
}
