import { createContext, use } from 'react';
import { formatSignedPercent } from '#core/format/percents';
import { useTranslate } from '#i18n/useTranslate';
import type { Order } from '#records/trading';
import { Figure } from '#ui/Figure';
import { distanceOf, type PriceLookup } from './nearestFirst';

/** Current prices. As a context they reach the distances without rendering the rows around them. */
export const MarketPrices = createContext<PriceLookup>(() => null);

/** Distance from the market's price to the order's. */
export function OrderDistance({ order }: { readonly order: Order }) {
  const t = useTranslate();
  const distance = distanceOf(order, use(MarketPrices));
  if (distance === null) return null;
  return (
    <span className="f2" title={t('positionsCard.distanceTitle')}>
      <Figure text={formatSignedPercent(distance * 100)} />
    </span>
  );
}
