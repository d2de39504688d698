/*
 * Prints what a chart currently holds and offers buttons that drive it. The figures are read from
 * the chart's own objects during each render, so a subscription to its redraws has to trigger
 * those renders. The buttons act on the scene or its bars, and the new state comes back the same
 * way.
 */
import { useEffect, useRef, useState } from 'react';
import { useChartScene } from '#chart/ChartScene';
import { useChartPrice } from '#chart/useChartPrice';
import type { BarSource } from '#charting/Bars';
import { CHART_TIMEFRAMES } from '#charting/chartTimeframes';
import { Button } from '#ui/Button';
import { KeyValue } from '#ui/KeyValue';

/** Shows the state of a chart in words. "Take over" replaces its bars for a while, as a replay does. */
export function ChartRead() {
  const scene = useChartScene();
  const { bars, view } = scene.host;
  const price = useChartPrice(scene);
  // Only the setter matters: a changed count makes React render again.
  const [, redraw] = useState(0);
  // The effect returns what onRedraw returns, so React runs it as the cleanup on unmount or when
  // the host changes.
  useEffect(() => scene.host.onRedraw(() => redraw((count) => count + 1)), [scene.host]);
  // Non-null while the replay is open; it survives renders without causing one.
  const replay = useRef<BarSource | null>(null);

  const { list, interval } = bars;
  // Counts gaps, not missing bars: with an interval of 60, the times 0, 60, 240 give one hole. The
  // first bar has no predecessor and is skipped.
  const holes = list.filter(({ time }, bar) => bar > 0 && time - (list[bar - 1]?.time ?? 0) > interval);
  const range = view.range();
  // Range ends are treated as bar indices: 10 to 21 gives 15.5, rounded to 16. Outside the list
  // the result is undefined and the field stays empty.
  const middle = range && list[Math.round((range.from + range.to) / 2)];

  function takeOver() {
    if (replay.current) {
      replay.current.close();
      replay.current = null;
    } else {
      replay.current = bars.open('replay');
      // Passes the full list with its rounded half: 101 bars give 51.
      replay.current.show(list, Math.round(list.length / 2));
    }
  }
  return (
    <>
      <dl>
        <KeyValue label="bars">{list.length}</KeyValue>
        <KeyValue label="holes">{holes.length}</KeyValue>
        <KeyValue label="last bar">{list.at(-1)?.time}</KeyValue>
        <KeyValue label="last close">{list.at(-1)?.close}</KeyValue>
        <KeyValue label="price">{price}</KeyValue>
        <KeyValue label="in the middle">{middle?.time}</KeyValue>
        <KeyValue label="width">{range && Math.round(range.to - range.from)}</KeyValue>
      </dl>
      <Button size="sm" onClick={takeOver}>
        Take over
      </Button>
      {CHART_TIMEFRAMES.map((timeframe) => (
        <Button key={timeframe} size="sm" onClick={() => scene.pickTimeframe(timeframe)}>
          {timeframe}
        </Button>
      ))}
      {['BTCUSDT', 'ETHUSDT'].map((symbol) => (
        <Button key={symbol} size="sm" onClick={() => scene.props.onSelectSymbol?.(symbol)}>
          {symbol}
        </Button>
      ))}
    </>
  );
}
