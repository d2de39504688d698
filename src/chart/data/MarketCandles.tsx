import { type RefObject, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { CANDLE_LIMIT } from '#base/settings';
import { useMarketScene } from '#chart/MarketScene';
import { useFailureToast } from '#chart/useFailureToast';
import { candlesQuery, tickerQuery } from '#core/data/market';
import { freshLastPrice } from '#core/data/tickerFreshness';
import { isNotFound } from '#core/http/apiError';
import { queryClient } from '#core/query/queryClient';
import { useServiceQuery } from '#core/query/useServiceQuery';
import type { Candle } from '#records/market';
import { CandleStates } from './CandleStates';
import { openCandles } from './openCandles';
import { useFirstView } from './useFirstView';
import { useKlines } from './useKlines';
import { initialVisibleRange, keepZoomWidth } from './zoomWidth';

/** Missing candles are requested again after this time, because the next poll may be minutes away. */
const RETRY_MS = 10_000;

interface MarketCandlesProps {
  /** Width of the view in bars if the user has zoomed. Outlives this component, for the next market. */
  readonly zoom: RefObject<number | null>;
}

/** Candles of one pair, timeframe and exchange: requested at first and after every pause, live in between. */
export function MarketCandles({ zoom }: MarketCandlesProps) {
  const { host, pair, exchange, timeframe, code } = useMarketScene();
  const { sym } = pair;
  const firstView = useFirstView();
  const opened = useRef<ReturnType<typeof openCandles> | null>(null);
  /**
   * Whether bars may be missing that only the service has. With an answer that `ChartCard` has already loaded, the feed
   * notices missing ones.
   */
  const [hasHole, setHasHole] = useState(
    () => queryClient.getQueryData(candlesQuery(sym, code, CANDLE_LIMIT, exchange).queryKey) === undefined,
  );

  const keepZoom = useEffectEvent(() => {
    if (host.bars.list.length > 0) zoom.current = keepZoomWidth(host.view.range(), firstView);
  });
  useLayoutEffect(() => {
    const candles = openCandles(host, { sym, code, exchange });
    opened.current = candles;
    return () => {
      keepZoom();
      candles.close();
    };
  }, [host, sym, code, exchange]);

  const isLive = useKlines(sym, code, exchange, (bar: Candle) => {
    const candles = opened.current;
    candles?.hear(bar);
    if (candles?.feed.hasHole) setHasHole(true);
  });
  const request = useServiceQuery(candlesQuery(sym, code, CANDLE_LIMIT, exchange, isLive && !hasHole));
  const { data, dataUpdatedAt, error, refetch } = request;
  useFailureToast(request, 'chartCard.toastCandleLoadFailed', sym, timeframe);

  const take = useEffectEvent((answer: readonly Candle[]) => {
    const candles = opened.current;
    if (!candles) return;
    const isFirst = candles.feed.candles.length === 0;
    candles.answer(answer);
    if (isFirst && host.bars.origin === 'live') {
      host.view.show(initialVisibleRange(host.bars.list.length, zoom.current, firstView));
    }
    // Without live bars the next ones will be missing.
    setHasHole(!isLive || candles.feed.hasHole);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: the same answer again says that nothing is missing
  useEffect(() => {
    if (data) take(data);
  }, [host, data, dataUpdatedAt]);

  // `lightweight-charts` would leave no room after the last bar.
  const showFirstView = useEffectEvent(() =>
    host.view.show(initialVisibleRange(host.bars.list.length, null, firstView)),
  );
  useEffect(() => host.view.onReset(() => showFirstView()), [host]);

  useEffect(() => {
    if (!isLive) return;
    return () => {
      opened.current?.feed.stopHearing();
      setHasHole(true);
    };
  }, [isLive]);
  const fillHole = useEffectEvent(() => data && refetch({ cancelRefetch: false }));
  useEffect(() => {
    if (isLive && hasHole) fillHole();
  }, [isLive, hasHole]);

  // Without live bars, candles are polled too seldom to show the current price.
  const price = freshLastPrice(useServiceQuery(tickerQuery(isLive ? undefined : sym, exchange || undefined)));
  const moveTo = useEffectEvent((newest: number) => opened.current?.moveTo(newest) || fillHole());
  useEffect(() => {
    if (price !== null) moveTo(price);
  }, [price]);

  useEffect(() => {
    if (!error || !hasHole || isNotFound(error)) return;
    const timer = setTimeout(refetch, RETRY_MS);
    return () => clearTimeout(timer);
  }, [error, hasHole, refetch]);

  return <CandleStates request={request} />;
}
