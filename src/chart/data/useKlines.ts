import { useRef, useSyncExternalStore } from 'react';
import { everySecond } from '#base/everySecond';
import { isRecent } from '#base/isRecent';
import { useMarketChannel } from '#core/realtime/useMarketChannel';
import { klineChannelName } from '#records/klineChannels';
import type { Candle } from '#records/market';
import type { TimeframeCode } from '#records/units';
import { readKline } from './readKline';

/** After this silence live bars count as lost. Even pairs that are hardly traded send them more often. */
const LONGEST_SILENCE_MS = 60_000;

/** Calls `onBar` with a pair's live bars. Returns whether they arrive: an open connection may have fallen silent. */
export function useKlines(symbol: string, tf: TimeframeCode, exchange: string, onBar: (bar: Candle) => void): boolean {
  const channel = (symbol && klineChannelName(exchange, tf, symbol)) || '';
  const lastBarAt = useRef(Date.now());
  const state = useMarketChannel(channel, (frame) => {
    const bar = readKline(frame, symbol);
    if (!bar) return;
    lastBarAt.current = Date.now();
    onBar(bar);
  });
  const isArriving = useSyncExternalStore(everySecond, () => isRecent(lastBarAt.current, LONGEST_SILENCE_MS));
  return channel !== '' && state === 'open' && isArriving;
}
