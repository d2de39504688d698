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

/** Where a layer's controls can stand around the chart. */
export type PlaceName = 'toolbar' | 'rail' | 'strip' | 'hint' | 'stage' | 'below';

/** A pane without its price scales. */
export interface PaneBox {
  readonly pane: number;
  readonly left: number;
  readonly top: number;
  readonly width: number;
  readonly height: number;
}

/** What the crosshair stands on. */
export interface PointerRead {
  readonly x: number;
  readonly y: number;
  readonly time: UnixSeconds;
  /** None below the price pane. */
  readonly price: number | undefined;
  /** As it is drawn; none over empty places. */
  readonly bar: Candle | undefined;
}

export interface PriceScaleLook {
  readonly kind?: 'normal' | 'log' | 'percent';
  readonly isInverted?: boolean;
  /** Fits the visible prices; dragging the axis ends it. */
  readonly isAuto?: boolean;
}

/**
 * What every layer of a chart stands on: candles, indicators, zones, lines, drawings, replay. A layer adds itself and
 * cleans up after itself. It counts in bars, times and prices of the whole history; that the charting kit holds only a
 * window of it is the host's own business.
 */
export interface ChartHost {
  readonly bars: Bars;
  readonly view: View;
  /** Null until something is drawn. */
  readonly space: ChartSpace | null;
  plot(place: PlotPlace, look: PlotLook): Plot;
  overlay(name: OverlayName): Overlay;
  priceLines(): PriceLines;
  scaleTexts(): ScaleTexts;
  marks(): Marks;
  presses(rank: PressRank, layer: PressLayer): Stop;
  /** Changes what is given and leaves the rest. */
  style(look: Partial<ChartLook>): void;
  priceScale(look: PriceScaleLook): void;
  /** Draws bars otherwise than they are: each from the drawn one before it. */
  drawBarsAs(next: ((before: Candle | undefined, bar: Candle) => Candle) | null): void;
  /**
   * Prices that automatic fitting keeps in sight beside the bars, unless they lie farther from these than `reach` times
   * the height of those in sight.
   */
  fitAlso(prices: readonly number[], reach?: number): void;
  onPointer(hear: (at: PointerRead | null) => void): Stop;
  onRedraw(hear: (space: ChartSpace) => void): Stop;
  /** Now and whenever they change. */
  onPanes(hear: (panes: readonly PaneBox[]) => void): Stop;
  /** The chart as it stands, as the address of a picture. */
  picture(): string;
  close(): void;
}
