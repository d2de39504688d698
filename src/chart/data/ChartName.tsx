import { useCallback, useSyncExternalStore } from 'react';
import { everySecond } from '#base/everySecond';
import { useMarketScene } from '#chart/MarketScene';
import { PutAt } from '#charting/places';
import { formatChartPrice } from '#core/format/chartPrices';
import { useTranslate } from '#i18n/useTranslate';

/** Name of the chart for screen readers. They read it when the user gets there, not when its price changes. */
export function ChartName() {
  const t = useTranslate();
  const { host, pair, timeframe } = useMarketScene();
  const lastPrice = useCallback(() => host.bars.list.at(-1)?.close, [host]);
  const price = formatChartPrice(useSyncExternalStore(everySecond, lastPrice));
  return (
    <PutAt place="stage">
      <span role="img" className="vh" aria-label={t('chartCard.chartName', { pair: pair.sym, tf: timeframe, price })} />
    </PutAt>
  );
}
