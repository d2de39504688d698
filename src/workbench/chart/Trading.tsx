/*
 * Keeps one symbol and one order direction above the chart and the order panel. A symbol picked in
 * the chart goes to the `pair` search parameter, and both children get the view rebuilt from it.
 */
import { useState } from 'react';
import { useSearchParamState } from '#base/useSearchParamState';
import ChartCard from '#chart/ChartCard';
import { DEFAULT_PAIR_VIEW, toPairView } from '#core/format/pairView';
import { WSProvider } from '#core/realtime/WSProvider';
import type { Direction } from '#records/units';
import { ToastHost } from '#shell/overlays/ToastHost';
import { OrderPanel } from '#trade/order-panel/OrderPanel';
import './trading.css';

/** Chart beside the order panel: an order prepared in one shows in the other. */
export function Trading() {
  const [symbol, setSymbol] = useSearchParamState('pair', DEFAULT_PAIR_VIEW.sym);
  const [tf] = useSearchParamState('tf', '1h');
  const [direction, setDirection] = useState<Direction>('long');
  // Just the symbol is known here, so price and change go in as null.
  const pair = toPairView({ symbol, current_price: null, change_24h_pct: null });
  // The key remounts the order panel for a new symbol, dropping its local state, while `direction`
  // lives here and survives.
  return (
    <WSProvider>
      <div className="trading-sample">
        <ChartCard pair={pair} initialTf={tf} onSelectSymbol={setSymbol} />
        <OrderPanel key={symbol} pair={pair} dir={direction} setDir={setDirection} />
      </div>
      <ToastHost />
    </WSProvider>
  );
}
