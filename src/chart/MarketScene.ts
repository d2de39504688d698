import { createContext, useContext } from 'react';
import type { ChartHost } from '#charting/ChartHost';
import type { ChartTimeframe } from '#charting/chartTimeframes';
import type { PairView } from '#core/format/pairView';
import type { TimeframeCode } from '#records/units';

/** A chart and the market of its candles. Candles, lines and marks need no more, so they work on bots' charts too. */
export interface MarketScene {
  readonly host: ChartHost;
  readonly pair: Pick<PairView, 'sym'>;
  readonly exchange: string;
  readonly timeframe: ChartTimeframe;
  readonly code: TimeframeCode;
}

export const MarketSceneContext = createContext<MarketScene | null>(null);

export function useMarketScene(): MarketScene {
  const scene = useContext(MarketSceneContext);
  if (!scene) throw new Error('a layer needs a chart around it');
  return scene;
}
