import type { KeyboardEvent } from 'react';
import { useChartScene } from '#chart/ChartScene';
import { PutAt } from '#charting/places';
import { useTranslate } from '#i18n/useTranslate';
import './chartKeys.css';

/** For each key: part of the visible range to move by, and how much wider the range becomes. */
const STEPS = new Map([
  ['ArrowLeft', { move: -0.1, widen: 1 }],
  ['ArrowRight', { move: 0.1, widen: 1 }],
  ['ArrowUp', { move: 0, widen: 0.9 }],
  ['ArrowDown', { move: 0, widen: 1 / 0.9 }],
]);

/** Lets Tab reach the chart, and arrow keys move and zoom it. */
export function ChartKeys() {
  const t = useTranslate();
  const { host, pair } = useChartScene();
  function press(event: KeyboardEvent): void {
    const step = STEPS.get(event.key);
    if (!step || event.altKey || event.ctrlKey || event.metaKey || event.shiftKey) return;
    event.preventDefault();
    // Hides the tooltip, which covers candles.
    event.currentTarget.dispatchEvent(new Event('scroll'));
    const range = host.view.range();
    if (!range) return;
    // Zooming keeps the newest bar in its place, or the right edge if that bar lies beyond it.
    const fixed = Math.min(range.to, host.bars.list.length - 1);
    const after = (bar: number) => fixed + (bar - fixed) * step.widen + (range.to - range.from) * step.move;
    host.view.show({ from: after(range.from), to: after(range.to) });
  }
  return (
    <PutAt place="stage">
      <div
        role="application"
        className="chart-keys"
        // biome-ignore lint/a11y/noNoninteractiveTabindex: its keys move the chart
        tabIndex={0}
        title={t('chartCard.chartKeys', { pair: pair.sym })}
        onKeyDown={press}
      />
    </PutAt>
  );
}
