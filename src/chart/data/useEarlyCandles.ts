import { useEffect } from 'react';
import { CANDLE_LIMIT } from '#base/settings';
import { candlesQuery } from '#core/data/market';
import { queryClient } from '#core/query/queryClient';
import type { TimeframeCode } from '#records/units';

/** Asks for the candles while the chart is still being made. */
export function useEarlyCandles(sym: string, code: TimeframeCode, exchange: string): void {
  useEffect(() => {
    if (sym && exchange) queryClient.prefetchQuery(candlesQuery(sym, code, CANDLE_LIMIT, exchange));
  }, [sym, code, exchange]);
}
