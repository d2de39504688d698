import { createContext, use } from 'react';
import { formatDecimals } from '#core/format/decimals';
import { useTranslate } from '#i18n/useTranslate';
import type { Order } from '#records/trading';
import { Figure } from '#ui/Figure';
import { distanceOf, type PriceLookup } from './nearestFirst';

/** What the market pays now. It reaches the distances past the rows around them, which stay as they are. */
export const MarketPrices = createContext<PriceLookup>(() => null);

/** How far the order's price lies from the market's. */
export function OrderDistance({ order }: { readonly order: Order }) {
  const t = useTranslate();
  const distance = distanceOf(order, use(MarketPrices));
  if (distance === null) return null;
  return (
    <span className="f2" title={t('positionsCard.distanceTitle')}>
      <Figure text={`${distance < 0 ? '−' : '+'}${formatDecimals(Math.abs(distance) * 100)}%`} />
    </span>
  );
}
