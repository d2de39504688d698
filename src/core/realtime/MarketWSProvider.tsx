import { type ReactNode, useEffect } from 'react';
import { getMarketSocket } from './marketSocket';

/** Keeps the public socket open while it is mounted. */
export function MarketWSProvider({ children }: { readonly children: ReactNode }) {
  useEffect(() => getMarketSocket().start(), []);
  return children;
}
