import { useEffect } from 'react';
import { useStore } from 'zustand';
import { goTo, usePlace } from '#base/address';
import { ChartCardLoader } from '#chart/ChartCardLoader';
import { DEFAULT_PAIR_VIEW, toPairView } from '#core/format/pairView';
import { zoneAutoDetectStore } from '#core/stores/zoneAutoDetectStore';
import './tradeScreen.css';

/** Another pair takes the former one's place in the address, so that Back leaves the screen. */
const showPair = (symbol: string, exchange: string | null = null) =>
  goTo({ change: { pair: symbol, exch: exchange || null } }, 'replace');

export default function TradeScreen() {
  const { query } = usePlace();
  const target = useStore(zoneAutoDetectStore, ({ pair }) => pair);
  useEffect(() => {
    if (!target) return;
    zoneAutoDetectStore.getState().consumePair();
    showPair(target.symbol, target.exchange);
  }, [target]);

  const symbol = query.get('pair');
  const pair = symbol ? toPairView({ symbol, current_price: null, change_24h_pct: null }) : DEFAULT_PAIR_VIEW;
  return (
    <div className="trade-alone">
      <ChartCardLoader pair={{ ...pair, exchange: query.get('exch') ?? undefined }} onSelectSymbol={showPair} />
    </div>
  );
}
