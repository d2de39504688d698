/*
 * Prints the state of the private and the public socket, next to a price and a count of orders
 * that should move with them. All values are read in the page component, which itself renders the
 * two providers.
 */
import { useEffect } from 'react';
import { useStore } from 'zustand';
import { ordersQuery } from '#core/data/trading/orders';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { MarketWSProvider } from '#core/realtime/MarketWSProvider';
import { getMarketSocket } from '#core/realtime/marketSocket';
import { usePrivateSocketStatus } from '#core/realtime/privateSocket';
import { realtimeInvalidator } from '#core/realtime/realtimeInvalidator';
import { useTicker } from '#core/realtime/useTicker';
import { WSProvider } from '#core/realtime/WSProvider';
import { KeyValue } from '#ui/KeyValue';

/** State of both sockets, without a screen around them. */
export default function SocketsPage() {
  // The hooks here run above both providers, so they can't depend on a React context that those
  // supply.
  const { state, diag } = usePrivateSocketStatus();
  const market = useStore(getMarketSocket().status);
  const price = useTicker('BTCUSDT').ticker?.last_price;
  // Reduces the page of orders to its length, so the value is undefined before the first answer
  // and 0 when there are none.
  const orders = useServiceQuery(ordersQuery('pending'), { select: ({ data }) => data.length }).data;
  useEffect(realtimeInvalidator, []);
  return (
    <WSProvider>
      <MarketWSProvider>
        <dl>
          <KeyValue label="private socket">{state}</KeyValue>
          <KeyValue label="its last close">{diag.closeCode}</KeyValue>
          <KeyValue label="public socket">{market.state}</KeyValue>
          <KeyValue label="BTCUSDT">{price}</KeyValue>
          <KeyValue label="resting orders">{orders}</KeyValue>
        </dl>
      </MarketWSProvider>
    </WSProvider>
  );
}
