import { useEffect, useRef, useState } from 'react';
import { useMarketScene } from '#chart/MarketScene';
import { MarketCandles } from './MarketCandles';

/**
 * Milliseconds to wait for the preferred exchange, which comes with the user's profile. After that any exchange will
 * do.
 */
const PATIENCE_MS = 1000;

/** Loads the candles of the chart's pair and timeframe. A change of market keeps the zoom and shows the newest bars. */
export function LiveCandles() {
  const { pair, exchange, code } = useMarketScene();
  const zoom = useRef<number | null>(null);
  const [isPatient, setIsPatient] = useState(true);
  useEffect(() => {
    const timer = setTimeout(() => setIsPatient(false), PATIENCE_MS);
    return () => clearTimeout(timer);
  }, []);
  if (!exchange && isPatient) return null;
  return <MarketCandles key={`${exchange} ${pair.sym} ${code}`} zoom={zoom} />;
}
