import { useSyncExternalStore } from 'react';
import { useChartScene } from '#chart/ChartScene';
import { PutAt } from '#charting/places';
import { exchangeDisplayName } from '#core/format/exchangeNames';
import { isApiError } from '#core/http/apiError';
import { useTranslate } from '#i18n/useTranslate';
import { EmptyState } from '#ui/EmptyState';
import { FailedState } from '#ui/FailedState';
import { Spinner } from '#ui/Spinner';
import './candleStates.css';

interface CandleStatesProps {
  /** The request for the candles; the result of a query fits. */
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
  const { host, pair, exchange } = useChartScene();
  // A chart that follows a replay may have nothing to show of its time.
  const isFilled = () => host.bars.list.length > 0 || host.bars.origin !== 'live';
  if (useSyncExternalStore(host.bars.onChange, isFilled)) return null;

  const { sym } = pair;
  const isUnknown = isApiError(request.error) && request.error.status === 404;
  function state() {
    if (!sym) return <EmptyState title={t('chartCard.noPair')} />;
    if (request.data || isUnknown) {
      return <EmptyState title={t('chartCard.noCandles', { sym, exchange: exchangeDisplayName(exchange) })} />;
    }
    if (!request.error) return <Spinner label={t('chartCard.candlesLoading', { sym })} />;
    const retry = () => request.refetch();
    return <FailedState title={t('chartCard.candlesFailed', { sym })} onRetry={retry} retrying={request.isFetching} />;
  }
  return (
    <PutAt place="stage">
      <div className="candle-states">{state()}</div>
    </PutAt>
  );
}
