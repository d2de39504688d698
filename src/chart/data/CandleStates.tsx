import { useState, useSyncExternalStore } from 'react';
import { useMarketScene } from '#chart/MarketScene';
import { PutAt } from '#charting/places';
import { exchangeDisplayName } from '#core/format/exchangeNames';
import { isNotFound } from '#core/http/apiError';
import { useTranslate } from '#i18n/useTranslate';
import { EmptyState } from '#ui/EmptyState';
import { FailedState } from '#ui/FailedState';
import { Spinner } from '#ui/Spinner';
import './candleStates.css';

interface CandleStatesProps {
  /** The query for the candles. */
  readonly request: {
    readonly data: unknown;
    readonly error: unknown;
    readonly isFetching: boolean;
    refetch(): unknown;
  };
}

/** Says in the middle of the chart why there are no candles. */
export function CandleStates({ request }: CandleStatesProps) {
  const t = useTranslate();
  const { host, pair, exchange } = useMarketScene();
  // Keeps the last error, which a new request clears.
  const [fault, setFault] = useState(request.error);
  if (request.error && request.error !== fault) setFault(request.error);
  // A chart that follows a replay may have no bars for its time.
  const isFilled = () => host.bars.list.length > 0 || host.bars.origin !== 'live';
  if (useSyncExternalStore(host.bars.onChange, isFilled)) return null;

  const { sym } = pair;
  function state() {
    if (!sym) return <EmptyState title={t('chartCard.noPair')} />;
    if (request.data || isNotFound(fault)) {
      return <EmptyState title={t('chartCard.noCandles', { sym, exchange: exchangeDisplayName(exchange) })} />;
    }
    if (!fault) return <Spinner label={t('chartCard.candlesLoading', { sym })} />;
    const retry = () => request.refetch();
    return <FailedState title={t('chartCard.candlesFailed', { sym })} onRetry={retry} retrying={request.isFetching} />;
  }
  return (
    <PutAt place="stage">
      <div className="candle-states">{state()}</div>
    </PutAt>
  );
}
