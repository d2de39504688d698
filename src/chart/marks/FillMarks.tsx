/*
 * Turns the fills from the chart's props into buy and sell marks.
 */
import { useMemo } from 'react';
import type { FillMarker } from '#chart/ChartCardProps';
import { useChartScene } from '#chart/ChartScene';
import type { Mark } from '#charting/Marks';
import { markOf } from './markOf';
import { useMarks } from './useMarks';

/**
 * Fills without a finite, positive time are left out, as they belong to no bar. Any side other
 * than `BUY` is marked S. A missing list gives no marks.
 */
export const fillMarks = (fills: readonly FillMarker[] = []): readonly Mark[] =>
  fills
    .filter(({ time }) => Number.isFinite(time) && time > 0)
    .map(({ time, side }) => markOf(side === 'BUY', time, side === 'BUY' ? 'B' : 'S'));

/** Marks the bars of the fills that the screen gives to its chart. */
export function FillMarks() {
  const { fillMarkers } = useChartScene().props;
  useMarks(useMemo(() => fillMarks(fillMarkers), [fillMarkers]));
  return null;
}
