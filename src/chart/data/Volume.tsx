import { useEffect } from 'react';
import { useChartScene } from '#chart/ChartScene';
import { useChartSettings } from '#chart/settings/chartSettings';
import { useOnHost } from '#chart/useOnHost';
import type { ChartHost } from '#charting/ChartHost';
import type { ChartPalette } from '#charting/ChartPalette';
import type { Point } from '#charting/Plot';
import type { Candle } from '#records/market';

const COLORLESS = { color: 'transparent' };
const addColumns = (host: ChartHost) => host.plot({ kind: 'columns', pane: 0, scale: 'volume' }, COLORLESS);

const columnOf = ({ time, open, close, volume }: Candle, { bull, bear }: ChartPalette): Point => ({
  time,
  value: volume,
  color: `${close >= open ? bull : bear}55`,
});

/** How much was traded in each bar, along the foot of the prices. */
export function Volume() {
  const { host, slot, palette } = useChartScene();
  const { hasVolume } = useChartSettings(slot);
  const columns = useOnHost(addColumns);
  useEffect(() => columns?.style({ ...COLORLESS, isVisible: hasVolume }), [columns, hasVolume]);
  useEffect(() => {
    if (!columns || !hasVolume) return;
    const { bars } = host;
    let points: readonly Point[] = [];
    const showAll = () => {
      points = bars.whole.map((bar) => columnOf(bar, palette));
      columns.show(points.slice(0, bars.list.length));
    };
    showAll();
    return bars.onChange((change) => {
      const last = bars.list.at(-1);
      const isLastOnly = change.kind === 'newer' && change.from === bars.list.length - 1;
      if (last && isLastOnly) columns.put(columnOf(last, palette));
      else if (change.kind === 'cursor' && points.length === bars.whole.length) {
        columns.show(points.slice(0, bars.list.length));
      } else showAll();
    });
  }, [host, columns, palette, hasVolume]);
  return null;
}
