/*
 * Translates the app's look into options for `lightweight-charts`. Layout, axes and crosshair come
 * from `chartOptions`, while the bars take their colours and number format from two separate
 * functions, so each can be applied alone when only that part changes. The functions keep no
 * state, and the same look gives equal options for a new chart and for a restyled one.
 */
import { CrosshairMode, LineStyle } from 'lightweight-charts';
import type { ChartLook } from '#charting/ChartLook';
import { formatChartTime } from '#charting/formatChartTime';
import { tickText } from './tickText';

export const DASHES = {
  solid: LineStyle.Solid,
  dashed: LineStyle.Dashed,
  dotted: LineStyle.Dotted,
  large: LineStyle.LargeDashed,
} as const;

/**
 * Prices step by their last shown digit: 2 decimals give a `minMove` of 0.01.
 */
export const priceFormat = (decimals: number) =>
  ({ type: 'price', precision: decimals, minMove: 10 ** -decimals }) as const;

export function chartOptions({ palette, hasGrid, crosshair, timeZone, isStill, isInPage }: ChartLook) {
  const grid = { color: palette.grid, style: LineStyle.Dashed, visible: hasGrid };
  // Lines and labels are switched separately: a mode other than 'cross' and 'arrow' hides the
  // lines but can still label the axes.
  const line = { visible: crosshair === 'cross', labelVisible: true };
  return {
    layout: {
      background: { color: palette.bg },
      textColor: palette.text,
      fontFamily: "'JetBrains Mono', 'Cascadia Code', monospace",
      fontSize: 11,
      attributionLogo: false,
      panes: { separatorColor: palette.border, separatorHoverColor: `${palette.text}33` },
    },
    grid: { vertLines: grid, horzLines: grid },
    handleScroll: !isStill && { vertTouchDrag: !isInPage },
    handleScale: !isStill,
    crosshair: {
      mode: crosshair === 'arrow' ? CrosshairMode.Hidden : CrosshairMode.Normal,
      vertLine: line,
      horzLine: { ...line, labelVisible: !isStill },
    },
    rightPriceScale: { borderColor: palette.border, minimumWidth: 56 },
    leftPriceScale: { borderColor: palette.border },
    timeScale: {
      borderColor: palette.border,
      timeVisible: !isStill,
      secondsVisible: false,
      // A new bar takes the first empty place. Without this option the last bar would creep to the right edge.
      allowShiftVisibleRangeOnWhitespaceReplacement: true,
      tickMarkFormatter: tickText(timeZone),
    },
    localization: { timeFormatter: (time: unknown) => formatChartTime(Number(time), timeZone) },
  };
}

/**
 * With `line` set the candles turn transparent instead of being removed, so their series still
 * holds the bars that scaling, marks and price lines depend on.
 */
export function barColors({ palette, line }: ChartLook) {
  const { bull, bear } = line ? { bull: 'transparent', bear: 'transparent' } : palette;
  return {
    upColor: bull,
    downColor: bear,
    borderUpColor: bull,
    borderDownColor: bear,
    wickUpColor: bull,
    wickDownColor: bear,
  };
}
