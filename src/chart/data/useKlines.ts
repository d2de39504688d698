import { useMarketChannel } from '#core/realtime/useMarketChannel';
import { klineChannelName } from '#records/klineChannels';
import type { Candle } from '#records/market';
import type { TimeframeCode } from '#records/units';
import { readKline } from './readKline';

/** Hands over a pair's live bars, and answers whether they can come now. */
export function useKlines(symbol: string, tf: TimeframeCode, exchange: string, hear: (bar: Candle) => void): boolean {
  const channel = (symbol && klineChannelName(exchange, tf, symbol)) || '';
  const state = useMarketChannel(channel, (frame) => {
    const bar = readKline(frame, symbol);
    if (bar) hear(bar);
  });
  return channel !== '' && state === 'open';
}
