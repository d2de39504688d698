import { useStore } from 'zustand';
import { useChartScene } from '#chart/ChartScene';
import { tvRatingQuery } from '#core/data/market';
import { detectorPresetQuery } from '#core/data/zones';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { zoneAutoDetectStore } from '#core/stores/zoneAutoDetectStore';
import type { TechnicalRating } from '#records/market';

/** The technical rating of the chart, while the user wants to see it there. */
export function useShownRating(): TechnicalRating | null {
  const { pair, code, exchange } = useChartScene();
  const isWanted = useStore(zoneAutoDetectStore, ({ tvOverlay }) => tvOverlay);
  const { data: preset } = useServiceQuery(detectorPresetQuery());
  const isOn = isWanted && preset?.tv_rating_enabled === true;
  const { data, isPlaceholderData } = useServiceQuery(tvRatingQuery(pair.sym, code, exchange, isOn));
  // Until an answer comes, that of another timeframe stays.
  return isOn && data?.enabled && !isPlaceholderData ? data.rating : null;
}
