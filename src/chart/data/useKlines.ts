import { useRef, useSyncExternalStore } from 'react';
import { everySecond } from '#base/everySecond';
import { isRecent } from '#base/isRecent';
import { useMarketChannel } from '#core/realtime/useMarketChannel';
import { klineChannelName } from '#records/klineChannels';
import type { Candle } from '#records/market';
import type { TimeframeCode } from '#records/units';
import { readKline } from './readKline';

/** Even a pair that hardly anybody trades is told of more often. */
const LONGEST_SILENCE_MS = 60_000;

/** Hands over a pair's live bars, and answers whether they come. An open connection may have fallen silent. */
export function useKlines(symbol: string, tf: TimeframeCode, exchange: string, hear: (bar: Candle) => void): boolean {
  const channel = (symbol && klineChannelName(exchange, tf, symbol)) || '';
  const heardAt = useRef(Date.now());
  const state = useMarketChannel(channel, (frame) => {
    const bar = readKline(frame, symbol);
    if (!bar) return;
    heardAt.current = Date.now();
    hear(bar);
  });
  const isHeard = useSyncExternalStore(everySecond, () => isRecent(heardAt.current, LONGEST_SILENCE_MS));
  return channel !== '' && state === 'open' && isHeard;
}
