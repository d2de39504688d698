/*
 * Draws a column for each bar's volume and keeps an array of volumes in step with the host's bars.
 * One effect shows or hides the columns. The other fills them and follows changes of the bars, but
 * only while volume is switched on.
 */
import { useEffect } from 'react';
import { useChartScene } from '#chart/ChartScene';
import { useChartSettings } from '#chart/settings/chartSettings';
import { useOnHost } from '#chart/useOnHost';
import type { ChartHost } from '#charting/ChartHost';

const COLORLESS = { color: 'transparent' };
const addColumns = (host: ChartHost) => host.plot({ kind: 'columns', pane: 0, scale: 'volume' }, COLORLESS);

/** Volume of each bar, along the bottom of the price pane. */
export function Volume() {
  const { host, slot, palette } = useChartScene();
  const { hasVolume } = useChartSettings(slot);
  const columns = useOnHost(addColumns);
  useEffect(() => columns?.style({ ...COLORLESS, isVisible: hasVolume }), [columns, hasVolume]);
  useEffect(() => {
    if (!columns || !hasVolume) return;
    const { bars } = host;
    const volumes: number[] = [];
    const colorAt = (number: number) => {
      const bar = bars.whole[number];
      // A bar that closes where it opened takes the bull colour.
      return `${bar && bar.close < bar.open ? palette.bear : palette.bull}55`;
    };
    function showFrom(first: number): void {
      // Cuts the array at the first changed bar: with 500 bars and `first` 499, only the last
      // volume is read again.
      volumes.length = first;
      for (const { volume } of bars.whole.slice(first)) volumes.push(volume);
      columns?.follow(volumes, colorAt);
    }
    showFrom(0);
    return bars.onChange((change) => {
      if (change.kind !== 'cursor') showFrom(change.kind === 'newer' ? change.from : 0);
    });
  }, [host, columns, palette, hasVolume]);
  return null;
}
