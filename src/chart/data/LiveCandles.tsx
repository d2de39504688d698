import { useEffect, useRef, useState } from 'react';
import { useMarketScene } from '#chart/MarketScene';
import { MarketCandles } from './MarketCandles';

/** The exchange comes with the user's profile. A chart on no matter which one is better than none. */
const PATIENCE_MS = 1000;

/** Brings the chart the candles of its pair and timeframe. Another one's begin anew, as wide as the user had zoomed. */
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
