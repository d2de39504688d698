import { type ReactNode, useEffect } from 'react';
import { getMarketSocket } from './marketSocket';

/** Keeps the public socket open for as long as it is shown. */
export function MarketWSProvider({ children }: { readonly children: ReactNode }) {
  useEffect(() => getMarketSocket().start(), []);
  return children;
}
