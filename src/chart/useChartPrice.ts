import { useSyncExternalStore } from 'react';
import { useStore } from 'zustand';
import { positiveOrNull } from '#base/positiveOrNull';
import { useTicker } from '#core/realtime/useTicker';
import { replayStore } from '#core/stores/replayStore';
import type { ChartScene } from './ChartScene';

/**
 * Current price on the exchange whose candles are shown; null while unknown. The watchlist's price is older and may be
 * of another exchange, so it is only used until the ticker has loaded.
 */
export function useChartPrice({ host, pair, exchange }: ChartScene): number | null {
  const { ticker } = useTicker(pair.sym, exchange);
  const lastClose = useSyncExternalStore(host.bars.onChange, () => host.bars.list.at(-1)?.close ?? null);
  const isReplaying = useStore(replayStore, ({ active }) => active);
  return positiveOrNull(ticker?.last_price) ?? positiveOrNull(pair.price) ?? (isReplaying ? null : lastClose);
}
