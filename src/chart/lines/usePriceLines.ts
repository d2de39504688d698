/*
 * Hands a list of lines to the chart host whenever the list changes. Callers memoize it, since a
 * new array runs the effect again.
 */
import { useEffect } from 'react';
import { useOnHost } from '#chart/useOnHost';
import type { ChartHost } from '#charting/ChartHost';
import type { PriceLine } from '#charting/PriceLines';

const addLines = (host: ChartHost) => host.priceLines();

/** Keeps `lines` on the chart. */
export function usePriceLines(lines: readonly PriceLine[]): void {
  const shown = useOnHost(addLines);
  useEffect(() => shown?.show(lines), [shown, lines]);
}
