import { useEffect } from 'react';
import { AutoScaleButton } from '#chart/layout/AutoScaleButton';
import { useMarketScene } from '#chart/MarketScene';
import { useOnHost } from '#chart/useOnHost';
import { PutAt } from '#charting/places';
import type { BotChartProps } from './BotChartProps';
import { createPriceFit } from './createPriceFit';

interface PriceFitProps {
  readonly prices: readonly number[];
}

/** Keeps `prices` visible at all times, whichever bars are in view. */
export function AlwaysFitted({ prices }: PriceFitProps) {
  const { host } = useMarketScene();
  useEffect(() => host.fitAlso(prices), [host, prices]);
  return (
    <PutAt place="stage">
      <AutoScaleButton />
    </PutAt>
  );
}

/** Keeps the price scale still between fits, as `createPriceFit` does, and adds the button "Auto" for another fit. */
export function FittedOnce({ prices, direction }: PriceFitProps & Pick<BotChartProps, 'direction'>) {
  const fitted = useOnHost(createPriceFit);
  useEffect(() => fitted?.show(prices, direction), [fitted, prices, direction]);
  return (
    <PutAt place="stage">
      <AutoScaleButton onFit={fitted?.fitAnew} />
    </PutAt>
  );
}
