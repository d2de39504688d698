import { useStore } from 'zustand';
import { useChartScene } from '#chart/ChartScene';
import { useIsLive } from '#chart/useIsLive';
import { tvRatingQuery } from '#core/data/market';
import { detectorPresetQuery } from '#core/data/zones';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { zoneAutoDetectStore } from '#core/stores/zoneAutoDetectStore';
import type { TechnicalRating } from '#records/market';

/** Technical rating of the pair on this timeframe; null in a replay, or if the user doesn't want it. */
export function useShownRating(): TechnicalRating | null {
  const { pair, code, exchange } = useChartScene();
  const isLive = useIsLive();
  const isWanted = useStore(zoneAutoDetectStore, ({ tvOverlay }) => tvOverlay);
  const { data: preset } = useServiceQuery(detectorPresetQuery());
  const isOn = isLive && isWanted && preset?.tv_rating_enabled === true;
  const { data, isPlaceholderData } = useServiceQuery(tvRatingQuery(pair.sym, code, exchange, isOn));
  // Until its answer arrives, the query has the rating of the previous timeframe.
  return isOn && data?.enabled && !isPlaceholderData ? (data.rating ?? null) : null;
}
