import { createContext, useContext } from 'react';
import type { ChartLook } from '#charting/ChartLook';
import type { ChartPalette } from '#charting/ChartPalette';
import type { ChartTimeframe } from '#charting/chartTimeframes';
import type { PairView } from '#core/format/pairView';
import type { ChartSlot } from '#core/stores/replayStore';
import type { Theme } from '#ui/theme';
import type { ChartCardProps } from './ChartCardProps';
import type { MarketScene } from './MarketScene';

/** Context that the layers of a trading chart share. */
export interface ChartScene extends MarketScene {
  readonly slot: ChartSlot;
  readonly pair: PairView;
  /** The preferred exchange if it doesn't list the pair. The candles then come from the pair's own exchange. */
  readonly missingOn: string | null;
  readonly pickTimeframe: (timeframe: ChartTimeframe) => void;
  readonly timeZone: ChartLook['timeZone'];
  readonly theme: Theme;
  readonly palette: ChartPalette;
  /** Whether the chart, or what stands around it, fills the screen. */
  readonly isFullscreen: boolean;
  readonly toggleFullscreen: () => void;
  /** Props of the `ChartCard`. */
  readonly props: ChartCardProps;
}

export const ChartSceneContext = createContext<ChartScene | null>(null);

export function useChartScene(): ChartScene {
  const scene = useContext(ChartSceneContext);
  if (!scene) throw new Error('a layer of the chart needs a ChartCard around it');
  return scene;
}
