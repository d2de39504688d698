import { placeTrade } from '#core/api/trading';
import { allTickersQuery, tickerQuery } from '#core/data/market';
import { priceOrNull } from '#core/data/tickerFreshness';
import { actionText } from '#core/query/actionText';
import { defineMutation } from '#core/query/defineMutation';
import { errorToMessage } from '#core/query/errorToMessage';
import { queryClient } from '#core/query/queryClient';
import type { OrderRequest } from '#records/trading';
import type { DecimalText } from '#records/units';
import { settlingStore } from './settlingStore';
import { positionMatchKey } from './tradingKeys';

/** By then the service lists what has become of the order. */
const PROVISIONAL_MS = 20_000;

/** What the pair costs, as far as the page knows. */
function knownPrice({ pair, exchange }: OrderRequest): DecimalText {
  const ticker = queryClient.getQueryData(tickerQuery(pair, exchange).queryKey);
  const tickers = queryClient.getQueryData(allTickersQuery(exchange).queryKey)?.tickers;
  return `${priceOrNull(ticker?.last_price) ?? priceOrNull(tickers?.[pair]?.last_price) ?? 0}`;
}

/** What both kinds of rows take over from the order. */
const rowOf = ({ pair, exchange, source, direction, qty }: OrderRequest) => ({
  pair,
  exchange,
  source,
  direction,
  qty,
  created_at: new Date().toISOString(),
  tps: [],
  settling: true,
});

/** An order that may rest is listed with the orders. */
function showOrder(order: OrderRequest): () => void {
  const { addSettlingOrder, removeSettlingOrderById } = settlingStore.getState();
  const id = `settling-ord-${order.client_order_id ?? Date.now()}`;
  addSettlingOrder({
    ...rowOf(order),
    id,
    type: 'limit',
    price: order.price ?? '0',
    sl: order.sl_price,
    tp1: order.tp_price,
    tp2: null,
    tp3: null,
    status: 'pending',
    fill_qty: '0',
    avg_fill_price: null,
    expires_at: null,
  });
  return () => removeSettlingOrderById(id);
}

function showPosition(order: OrderRequest): () => void {
  const { clearKey, addSettling, removeSettlingById } = settlingStore.getState();
  const id = `settling-${order.client_order_id ?? Date.now()}`;
  const price = knownPrice(order);
  // The pair may just have been closed. That must not hide the new position.
  clearKey(positionMatchKey(order));
  addSettling({
    ...rowOf(order),
    id,
    entry_price: price,
    mark_price: price,
    liq_price: null,
    sl_price: order.sl_price,
    tp_price: order.tp_price,
    upnl_usd: '0',
    upnl_pct: '0',
  });
  return () => removeSettlingById(id);
}

/** Who asks says that the order is placed; failures are told here. */
export const placeTradeMutation = defineMutation({
  before(order: OrderRequest) {
    const takeBack = order.type === 'limit' ? showOrder(order) : showPosition(order);
    setTimeout(takeBack, PROVISIONAL_MS);
    return takeBack;
  },
  request: placeTrade,
  invalidates: [['orders'], ['positions'], ['profile', 'bot-summary'], ['pnl', 'today'], ['profile', 'equity-summary']],
  pairConflict: true,
  reauth: 'aksiUang.reauthPasangOrder',
  lostAnswer: 'aksiUang.koneksiPutusSaatOrder',
  failure: (error) =>
    actionText('aksiUang.orderGagalPrefix') + errorToMessage(error, actionText('aksiUang.orderGagalFallback')),
});
