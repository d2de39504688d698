/*
 * Draws a finished backtest as a price line with arrows for its trades and, where there is any, an
 * equity curve. The component renders the legend and an empty stage element, gets a chart host for
 * that element, and lets an effect call `draw`. That effect clears the chart and draws it anew
 * when the host, course or palette changes.
 */
import { useEffect, useMemo, useState } from 'react';
import { useStore } from 'zustand';
import { useHost } from '#chart/useHost';
import type { ChartHost } from '#charting/ChartHost';
import { CHART_THEMES, type ChartPalette } from '#charting/ChartPalette';
import { chartDecimals } from '#core/format/chartPrices';
import { timeZoneStore } from '#core/stores/timeZoneStore';
import type { BacktestCourse } from '#engines/bots/backtestCourse';
import { useTranslate } from '#i18n/useTranslate';
import { useThemeContext } from '#ui/useThemeContext';
import { Legend } from './Legend';

/**
 * Puts the whole course on the host and returns the cleanup, which must undo everything added here
 * because the same host is drawn on again.
 */
function draw(host: ChartHost, { prices, equity, trades }: BacktestCourse, { bull, bear, text }: ChartPalette) {
  const bars = host.bars.open('live');
  // A course has one value per time, so open, high, low and close are all equal.
  bars.show(prices.map(({ time, value }) => ({ time, open: value, high: value, low: value, close: value, volume: 0 })));
  host.style({ decimals: chartDecimals(prices.at(-1)?.value ?? 0) });
  const marks = host.marks();
  marks.show(
    trades.map(({ time, side }) => {
      const isSale = side === 'SELL';
      return { time, isAbove: isSale, shape: 'arrow', color: isSale ? bear : bull };
    }),
  );
  // Equity has its own scale on the left, since its amounts needn't be near the price.
  const worth =
    equity.length > 0
      ? host.plot({ kind: 'line', pane: 0, scale: 'left' }, { color: text, dash: 'dashed', decimals: 2 })
      : null;
  worth?.follow(equity);
  // Half a bar of room at both ends: 100 prices show the range from -0.5 to 99.5.
  const showAll = () => host.view.show({ from: -0.5, to: prices.length - 0.5 });
  showAll();
  // A resize changes the visible bars, so show all of them again.
  const stop = host.view.onMove(showAll);
  return () => {
    stop();
    worth?.remove();
    marks.remove();
    bars.close();
  };
}

export default function DrawnBacktestChart({ course }: { readonly course: BacktestCourse }) {
  const t = useTranslate();
  const { theme } = useThemeContext();
  const palette = CHART_THEMES[theme];
  const timeZone = useStore(timeZoneStore, ({ zone }) => zone);
  const look = useMemo(
    () => ({ palette, hasGrid: true, crosshair: 'cross', timeZone, line: palette.userLine, isStill: true }) as const,
    [palette, timeZone],
  );
  // State rather than a ref, so that mounting the element causes the render that hands it to
  // `useHost`.
  const [stage, setStage] = useState<HTMLElement | null>(null);
  const host = useHost(stage, look, true);
  useEffect(() => (host ? draw(host, course, palette) : undefined), [host, course, palette]);
  return (
    <div className="backtest-chart" role="img" aria-label="Backtest chart">
      <Legend
        items={[
          ...(course.equity.length > 0
            ? [{ label: t('dcaBuilder.btLineEquity'), color: palette.text, dashed: true }]
            : []),
          { label: t('dcaBuilder.btLinePrice'), color: palette.userLine, dashed: false },
        ]}
      />
      <div ref={setStage} />
    </div>
  );
}
