/*
 * Passes marks to the chart once its host is there, and again for each new array, so callers
 * should memoize theirs.
 */
import { useEffect } from 'react';
import { useOnHost } from '#chart/useOnHost';
import type { ChartHost } from '#charting/ChartHost';
import type { Mark } from '#charting/Marks';

const addMarks = (host: ChartHost) => host.marks();

/** Keeps `marks` on the chart. */
export function useMarks(marks: readonly Mark[]): void {
  const shown = useOnHost(addMarks);
  useEffect(() => shown?.show(marks), [shown, marks]);
}
