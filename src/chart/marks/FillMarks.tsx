import { useEffect } from 'react';
import type { FillMarker } from '#chart/ChartCardProps';
import { useChartScene } from '#chart/ChartScene';
import { useOnHost } from '#chart/useOnHost';
import type { ChartHost } from '#charting/ChartHost';
import type { Mark } from '#charting/Marks';
import { markOf } from './markOf';

const addMarks = (host: ChartHost) => host.marks();

export const fillMarks = (fills: readonly FillMarker[] = []): readonly Mark[] =>
  fills
    .filter(({ time }) => Number.isFinite(time) && time > 0)
    .map(({ time, side }) => markOf(side === 'BUY', time, side === 'BUY' ? 'B' : 'S'));

/** Marks the bars in which the trades happened that the screen names. */
export function FillMarks() {
  const { fillMarkers } = useChartScene().props;
  const marks = useOnHost(addMarks);
  useEffect(() => marks?.show(fillMarks(fillMarkers)), [marks, fillMarkers]);
  return null;
}
