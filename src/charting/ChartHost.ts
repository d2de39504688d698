import type { Stop } from '#base/Stop';
import type { ChartSpace } from '#engines/ChartSpace';
import type { Candle } from '#records/market';
import type { UnixSeconds } from '#records/units';
import type { Bars } from './Bars';
import type { ChartLook } from './ChartLook';
import type { Marks } from './Marks';
import type { Overlay, OverlayName } from './Overlay';
import type { Plot, PlotLook, PlotPlace } from './Plot';
import type { PressLayer, PressRank } from './PressLayer';
import type { PriceLines } from './PriceLines';
import type { ScaleTexts } from './ScaleTexts';
import type { View } from './View';

/** Places around the chart for the controls of layers. */
export type PlaceName = 'toolbar' | 'rail' | 'strip' | 'hint' | 'stage' | 'below';

/** Position and size of a pane without its price scales, in pixels. */
export interface PaneBox {
  readonly pane: number;
  readonly left: number;
  readonly top: number;
  readonly width: number;
  readonly height: number;
}

/** Position of the crosshair, and the bar under it. */
export interface PointerRead {
  readonly x: number;
  readonly y: number;
  readonly time: UnixSeconds;
  /** Undefined below the price pane. */
  readonly price: number | undefined;
  /** As drawn, see `drawBarsAs`. Undefined over empty places. */
  readonly bar: Candle | undefined;
}

export interface PriceScaleLook {
  readonly kind?: 'normal' | 'log' | 'percent';
  readonly isInverted?: boolean;
  /** Fits the visible prices until the user drags the axis. */
  readonly isAuto?: boolean;
}

/**
 * Draws a chart for its layers: candles, indicators, zones, lines, drawings, replay. Each layer adds its own content
 * and removes it again. Layers use bar numbers, times and prices of the whole history, although `lightweight-charts`
 * holds only a window of the bars.
 */
export interface ChartHost {
  readonly bars: Bars;
  readonly view: View;
  /** Null while nothing is drawn. */
  readonly space: ChartSpace | null;
  plot(place: PlotPlace, look: PlotLook): Plot;
  overlay(name: OverlayName): Overlay;
  priceLines(): PriceLines;
  scaleTexts(): ScaleTexts;
  marks(): Marks;
  presses(rank: PressRank, layer: PressLayer): Stop;
  /** Changes the given fields only. */
  style(look: Partial<ChartLook>): void;
  priceScale(look: PriceScaleLook): void;
  /** Draws each bar as `next` returns it. `before` is the previous bar as drawn. Null draws the bars as they are. */
  drawBarsAs(next: ((before: Candle | undefined, bar: Candle) => Candle) | null): void;
  /**
   * Prices that automatic scaling keeps visible too, unless they are further from the visible bars than `reach` times
   * the height of these.
   */
  fitAlso(prices: readonly number[], reach?: number): void;
  onPointer(listener: (at: PointerRead | null) => void): Stop;
  onRedraw(listener: (space: ChartSpace) => void): Stop;
  /** Calls the listener at once if there are panes, and after every change. */
  onPanes(listener: (panes: readonly PaneBox[]) => void): Stop;
  /** The chart as a data URL. */
  picture(): string;
  close(): void;
}
