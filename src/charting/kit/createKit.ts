import {
  type AutoscaleInfo,
  CandlestickSeries,
  createChartEx,
  createSeriesMarkers,
  type ISeriesApi,
  LineSeries,
  PriceScaleMode,
  type SeriesMarker,
  type SeriesType,
  type Time,
} from 'lightweight-charts';
import type { PaneBox, PriceScaleLook } from '#charting/ChartHost';
import type { ChartLook } from '#charting/ChartLook';
import type { Mark } from '#charting/Marks';
import type { PlotSide } from '#charting/Plot';
import type { PriceLine } from '#charting/PriceLines';
import type { BarRange } from '#charting/View';
import type { Candle } from '#records/market';
import type { UnixSeconds } from '#records/units';
import { attachContent } from './attachContent';
import { barColors, chartOptions, DASHES, priceFormat } from './lookOptions';
import { putWatermark } from './putWatermark';
import { readableOn } from './readableOn';
import type { ScaleContent } from './ScaleContent';
import { toKitTime } from './toKitTime';
import { ZonedTime } from './ZonedTime';
import { zoneOffset } from './zoneOffset';

/** Height of the line between two panes, in pixels. */
const SEPARATOR = 1;

/** A price scale of a pane. */
export interface KitScale {
  /** Values at the upper edge, the middle and the lower edge of a pane of this height; null while nothing is drawn. */
  values(height: number): readonly [upper: number, middle: number, lower: number] | null;
  setDecimals(decimals: number): void;
  remove(): void;
}

export interface KitPointer {
  readonly pane: number;
  readonly x: number;
  readonly y: number;
  /** Counted from the first bar that `lightweight-charts` holds. */
  readonly bar: number;
}

interface KitEvents {
  onPointer(at: KitPointer | null): void;
  onResize(): void;
  /** Called for a double click on the time axis, after `lightweight-charts` has reset the view. */
  onReset(): void;
}

export type KitLine = Omit<PriceLine, 'key' | 'drop' | 'onDrag' | 'allow'>;

export interface DrawnLine {
  style(line: KitLine): void;
  remove(): void;
}

const SCALE_KINDS = {
  normal: PriceScaleMode.Normal,
  log: PriceScaleMode.Logarithmic,
  percent: PriceScaleMode.Percentage,
} as const;

const toKitBar = ({ time, open, high, low, close }: Candle) => ({ time: toKitTime(time), open, high, low, close });

const toKitLine = ({ price, color, width, dash, title, hasLabel, isHidden }: KitLine) => ({
  price,
  color,
  lineWidth: width ?? 1,
  lineStyle: DASHES[dash ?? 'solid'],
  title: title ?? '',
  axisLabelVisible: hasLabel ?? false,
  axisLabelTextColor: readableOn(color),
  lineVisible: !isHidden,
});

const toKitMark = ({ time, isAbove, shape, color, text }: Mark): SeriesMarker<Time> => ({
  time: toKitTime(time),
  position: isAbove ? 'aboveBar' : 'belowBar',
  shape: shape === 'circle' ? 'circle' : isAbove ? 'arrowDown' : 'arrowUp',
  color,
  text,
});

/**
 * Wraps `lightweight-charts`, which draws marks, price lines, the watermark, the axes, the crosshair and a window of the
 * bars. The chart host paints all else within the same redraw, because `lightweight-charts` reads all points of a series
 * again when one changes.
 */
export function createKit(element: HTMLElement, firstLook: ChartLook, prices: ScaleContent, events: KitEvents) {
  let look = firstLook;
  let offset = zoneOffset(look.timeZone);
  const chart = createChartEx<Time, ZonedTime>(element, new ZonedTime((time) => offset(time)), {
    ...chartOptions(look),
    autoSize: true,
    hoveredSeriesOnTop: false,
  });
  // Screen readers would read each pane and scale as a canvas of its own.
  chart.chartElement().setAttribute('aria-hidden', 'true');
  const timeScale = chart.timeScale();
  const range = (): BarRange | null => timeScale.getVisibleLogicalRange();

  function fitAll(content: ScaleContent, own: AutoscaleInfo | null): AutoscaleInfo | null {
    const inSight = range();
    const bars = own?.priceRange && { min: own.priceRange.minValue, max: own.priceRange.maxValue };
    const more = inSight && content.fit(inSight, bars ?? null);
    if (!more) return own;
    const { min, max } = bars ?? more;
    return { ...own, priceRange: { minValue: Math.min(min, more.min), maxValue: Math.max(max, more.max) } };
  }

  const candles = chart.addSeries(CandlestickSeries, {
    ...barColors(look),
    priceFormat: priceFormat(look.decimals),
    lastValueVisible: false,
    priceLineVisible: false,
    autoscaleInfoProvider: (own: () => AutoscaleInfo | null) => fitAll(prices, own()),
  });
  const unseen = {
    color: 'transparent',
    lineVisible: false,
    lastValueVisible: false,
    priceLineVisible: false,
    crosshairMarkerVisible: false,
  } as const;
  const places = chart.addSeries(LineSeries, { ...unseen, priceScaleId: '' });
  const redraw = attachContent(candles, prices);
  // Room for marks would press the prices together as soon as the first one appears.
  const markers = createSeriesMarkers(candles, [], { autoScale: false });
  let watermark = look.watermark && putWatermark(chart, look.watermark);

  /** Smallest width of the price axis, see `keepAxisWidth`. */
  let axisWidth = 0;

  /** Times of the last bar and of the last empty place after it, null if there is none. */
  let last: UnixSeconds | null = null;
  let lastPlace: UnixSeconds | null = null;

  /** Scales that layers have asked for. Each has a series of its own, with one point at the last bar. */
  const scales: { readonly pane: number; readonly series: ISeriesApi<'Line', Time> }[] = [];
  const footing = () => (last === null ? [] : [{ time: toKitTime(last), value: 1 }]);

  function setPlaces(count: number, interval: number): void {
    if (last === null || count === 0) {
      if (lastPlace !== null) places.setData([]);
      lastPlace = null;
      return;
    }
    const from = last;
    lastPlace = from + count * interval;
    places.setData(Array.from({ length: count }, (_, place) => ({ time: toKitTime(from + (place + 1) * interval) })));
  }

  const scaleOf = (series: ISeriesApi<SeriesType, Time>): Omit<KitScale, 'remove'> => ({
    values(height) {
      const upper = series.coordinateToPrice(0);
      const middle = series.coordinateToPrice(height / 2);
      const lower = series.coordinateToPrice(height);
      return upper === null || middle === null || lower === null ? null : [upper, middle, lower];
    },
    setDecimals: (decimals) => series.applyOptions({ priceFormat: priceFormat(decimals) }),
  });

  /** The price pane keeps at least half of the height, however many panes stand below it. */
  function shareHeight(): void {
    const [upper, ...lower] = chart.panes();
    const theirs = lower.reduce((sum, pane) => sum + pane.getStretchFactor(), 0);
    upper?.setStretchFactor(Math.max(2, theirs));
  }

  /** Number that layers use for a pane. Those of `lightweight-charts` change when a pane is removed. */
  const paneAt = (index: number) => scales.find(({ series }) => series.getPane().paneIndex() === index)?.pane ?? 0;

  chart.subscribeCrosshairMove(({ point, logical, paneIndex = 0 }) =>
    events.onPointer(
      point && logical !== undefined ? { x: point.x, y: point.y, bar: logical, pane: paneAt(paneIndex) } : null,
    ),
  );
  timeScale.subscribeSizeChange(() => events.onResize());
  element.addEventListener('dblclick', ({ clientY }) => {
    if (clientY > element.getBoundingClientRect().bottom - timeScale.height()) events.onReset();
  });

  return {
    priceScale: scaleOf(candles),
    redraw,
    range,
    showRange: ({ from, to }: BarRange) => timeScale.setVisibleLogicalRange({ from, to }),
    width: () => timeScale.width(),
    leftWidth: () => chart.priceScale('left').width(),

    /** Replaces all bars and the `room` empty places after them. */
    setBars(bars: readonly Candle[], room: number, interval: number): void {
      const next = bars.at(-1)?.time ?? null;
      const isSameEnd = next === last && (lastPlace === null) === (room === 0);
      // Other series are emptied first: none of them may have a time that the bars lack.
      if (!isSameEnd) {
        setPlaces(0, interval);
        for (const { series } of scales) series.setData([]);
      }
      candles.setData(bars.map(toKitBar));
      last = next;
      if (isSameEnd) return;
      for (const { series } of scales) series.setData(footing());
      setPlaces(room, interval);
    },

    /** Changes the newest bar or adds one. */
    putBar(bar: Candle, room: number, interval: number): void {
      const isNew = bar.time !== last;
      const isNextPlace = last !== null && bar.time === last + interval;
      if (isNew && !isNextPlace) setPlaces(0, interval);
      candles.update(toKitBar(bar));
      if (!isNew) return;
      last = bar.time;
      for (const { series } of scales) for (const point of footing()) series.update(point);
      if (lastPlace === null) setPlaces(room, interval);
      else {
        lastPlace += interval;
        places.update({ time: toKitTime(lastPlace) });
      }
    },

    /** Marks must be sorted by time, each on a bar that the chart holds. */
    setMarks(marks: readonly Mark[]): void {
      const next = marks.map(toKitMark);
      // Zooming changes few marks, and `setMarkers` redraws the whole chart.
      if (JSON.stringify(next) !== JSON.stringify(markers.markers())) markers.setMarkers(next);
    },

    addLine(line: KitLine): DrawnLine {
      let known = line;
      const drawn = candles.createPriceLine(toKitLine(line));
      return {
        style(next) {
          // Most ticks change no line, and `applyOptions` redraws the whole chart.
          if (JSON.stringify(next) !== JSON.stringify(known)) drawn.applyOptions(toKitLine(next));
          known = next;
        },
        remove: () => candles.removePriceLine(drawn),
      };
    },

    /** Scales with equal `pane` numbers share a pane; larger numbers stand lower. */
    addScale(pane: number, side: PlotSide, decimals: number, content: ScaleContent): KitScale {
      if (side === 'left') chart.applyOptions({ leftPriceScale: { visible: true } });
      const known = scales.find((scale) => scale.pane === pane);
      const index = pane === 0 ? 0 : (known?.series.getPane().paneIndex() ?? chart.panes().length);
      const options = {
        ...unseen,
        priceScaleId: side,
        priceFormat: priceFormat(decimals),
        autoscaleInfoProvider: () => fitAll(content, null),
      };
      const series = chart.addSeries(LineSeries, options, index);
      if (pane > 0 && !known) {
        const lower = new Set(scales.filter((scale) => scale.pane > pane).map((scale) => scale.pane)).size;
        for (let place = index; place > index - lower; place--) chart.swapPanes(place, place - 1);
        shareHeight();
        // A new pane copies the last settings of the price scale, which may be logarithmic, inverted or not automatic.
        const own = { autoScale: true, invertScale: false, mode: PriceScaleMode.Normal };
        chart.priceScale('right', series.getPane().paneIndex()).applyOptions(own);
      }
      const scale = { pane, series };
      scales.push(scale);
      series.setData(footing());
      attachContent(series, content);
      return {
        ...scaleOf(series),
        remove() {
          scales.splice(scales.indexOf(scale), 1);
          chart.removeSeries(series);
          if (!scales.some((other) => other.pane === pane)) shareHeight();
        },
      };
    },

    /** From top to bottom. */
    panes(): readonly PaneBox[] {
      let top = 0;
      const left = chart.priceScale('left').width();
      const width = chart.timeScale().width();
      return chart.panes().map((_, index) => {
        const { height } = chart.paneSize(index);
        const box = { pane: paneAt(index), left, top, width, height };
        top += height + SEPARATOR;
        return box;
      });
    },

    /** Lets the price axis grow with its figures, but not shrink: each change of width lays the chart out again. */
    keepAxisWidth(): void {
      const width = chart.priceScale('right').width();
      if (width <= axisWidth) return;
      axisWidth = width;
      chart.priceScale('right').applyOptions({ minimumWidth: width });
    },

    stylePrices({ kind, isInverted, isAuto }: PriceScaleLook): void {
      const scale = chart.priceScale('right');
      if (kind !== undefined) scale.applyOptions({ mode: SCALE_KINDS[kind] });
      if (isInverted !== undefined) scale.applyOptions({ invertScale: isInverted });
      if (isAuto !== undefined) scale.setAutoScale(isAuto);
    },

    /** Returns whether all bars have to be set again. */
    style(next: ChartLook): boolean {
      const before = look;
      look = next;
      const isOtherZone = next.timeZone !== before.timeZone;
      if (isOtherZone) offset = zoneOffset(next.timeZone);
      chart.applyOptions(chartOptions(next));
      axisWidth = 0;
      if (next.palette !== before.palette) candles.applyOptions(barColors(next));
      if (next.decimals !== before.decimals) candles.applyOptions({ priceFormat: priceFormat(next.decimals) });
      if (next.watermark !== before.watermark) {
        watermark?.();
        watermark = next.watermark && putWatermark(chart, next.watermark);
      }
      return isOtherZone;
    },

    /** Data URL of the chart without its crosshair. */
    picture: () => chart.takeScreenshot().toDataURL(),
    remove: () => chart.remove(),
  };
}

export type Kit = ReturnType<typeof createKit>;
