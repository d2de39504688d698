/*
 * Shows the pair, the timeframe and the prices of a single bar. The hook picks that bar from the
 * pointer and the bar list, and `BarPrices` formats it. Until there is a bar, a hint takes the
 * place of the prices.
 */
import { useEffect, useState } from 'react';
import { joinStops } from '#base/joinStops';
import { useChartScene } from '#chart/ChartScene';
import type { ChartHost } from '#charting/ChartHost';
import { formatChartPrice } from '#core/format/chartPrices';
import { useTranslate } from '#i18n/useTranslate';
import type { Candle } from '#records/market';
import { changeText } from './changeText';
import './legend.css';

/** The bar under the pointer, otherwise the newest one. */
function useReadBar(host: ChartHost): Candle | undefined {
  const [pointed, setPointed] = useState<Candle>();
  const [newest, setNewest] = useState(() => host.bars.list.at(-1));
  useEffect(() => {
    // Without a bar under the pointer this becomes undefined, and the legend falls back to the
    // newest bar.
    const stopPointer = host.onPointer((at) => setPointed(at?.bar));
    const stopBars = host.bars.onChange((change) => {
      // The pointed bar belongs to the replaced list, and a pointer at rest may not report a new
      // one.
      if (change.kind === 'replaced') setPointed(undefined);
      setNewest(host.bars.list.at(-1));
    });
    // Bars may have arrived between the first render and this effect, and the initial state isn't
    // read again for another host.
    setNewest(host.bars.list.at(-1));
    return joinStops(stopPointer, stopBars);
  }, [host]);
  return pointed ?? newest;
}

/** Pair, timeframe, and the prices of one bar. A move of the pointer renders only this component. */
export function Legend() {
  const t = useTranslate();
  const { host, pair, timeframe } = useChartScene();
  const bar = useReadBar(host);
  return (
    <div className="chart-legend">
      <span>
        <b>{pair.sym}</b> · {timeframe}
      </span>
      {bar ? <BarPrices bar={bar} /> : <span>{t('chartCard.wmHintHover')}</span>}
    </div>
  );
}

function BarPrices({ bar }: { readonly bar: Candle }) {
  const { open, high, low, close } = bar;
  // A bar that closes where it opened counts as rising.
  const isRising = close >= open;
  const tone = isRising ? 'up' : 'dn';
  // Open and close take the color of the bar's direction, while high and low keep fixed colors.
  const figures = [
    ['O', open, tone],
    ['H', high, 'up'],
    ['L', low, 'dn'],
    ['C', close, tone],
  ] as const;
  return (
    <>
      <span>
        {figures.map(([name, price, color]) => (
          <span key={name} className={color}>
            <i>{name}</i>
            {formatChartPrice(price)}{' '}
          </span>
        ))}
      </span>
      <span className={tone}>
        <span className={isRising ? 'gl' : 'gl v'}>{isRising ? '▲' : '▼'}</span> {changeText(bar)}
      </span>
    </>
  );
}
