import { placeTrade } from '#core/api/trading';
import { allTickersQuery, tickerQuery } from '#core/data/market';
import { priceOrNull } from '#core/data/tickerFreshness';
import { refusalText } from '#core/format/refusalText';
import { actionText } from '#core/query/actionText';
import { defineMutation } from '#core/query/defineMutation';
import { queryClient } from '#core/query/queryClient';
import type { OrderRequest } from '#records/trading';
import type { DecimalText } from '#records/units';
import { askUntilListsChange } from './askUntilListsChange';
import { settlingStore } from './settlingStore';

/** So long after its answer the service may take to list what has become of the order. */
const PROVISIONAL_MS = 20_000;

/** Its own id keeps the service from placing it twice, whatever network and browser send again. */
export type NewOrder = OrderRequest & Required<Pick<OrderRequest, 'client_order_id'>>;

/** What the pair costs, as far as the page knows. */
function knownPrice({ pair, exchange }: OrderRequest): DecimalText {
  const ticker = queryClient.getQueryData(tickerQuery(pair, exchange).queryKey);
  const tickers = queryClient.getQueryData(allTickersQuery(exchange).queryKey)?.tickers;
  return `${priceOrNull(ticker?.last_price) ?? priceOrNull(tickers?.[pair]?.last_price) ?? 0}`;
}

const rowId = ({ type, client_order_id }: NewOrder) => `settling-${type === 'limit' ? 'ord-' : ''}${client_order_id}`;

/** What both kinds of rows take over from the order. */
const rowOf = (order: NewOrder) => ({
  id: rowId(order),
  pair: order.pair,
  exchange: order.exchange,
  source: order.source,
  direction: order.direction,
  qty: order.qty,
  created_at: new Date().toISOString(),
  tps: [],
  settling: true,
});

/** An order that may rest is listed with the orders. */
function showOrder(order: NewOrder): void {
  settlingStore.getState().addSettlingOrder({
    ...rowOf(order),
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
}

function showPosition(order: NewOrder): void {
  const price = knownPrice(order);
  settlingStore.getState().addSettling({
    ...rowOf(order),
    entry_price: price,
    mark_price: price,
    liq_price: null,
    sl_price: order.sl_price,
    tp_price: order.tp_price,
    upnl_usd: '0',
    upnl_pct: '0',
  });
}

function showAhead(order: NewOrder): void {
  // A limit order may be filled at once too.
  settlingStore.getState().follow(order);
  if (order.type === 'limit') showOrder(order);
  else showPosition(order);
}

const takeBack = (order: NewOrder) => settlingStore.getState().removeSettlingById(rowId(order));

const figuresOf = ({ qty, price, sl_price, tp_price, leverage }: OrderRequest) =>
  [qty, price, sl_price, tp_price, leverage].join();

/** Figures that the panel works out follow the price, also between the clicks of a double click. */
const isAnother = (first: OrderRequest, second: OrderRequest, isDoubleClick: boolean) =>
  first.direction !== second.direction ||
  first.type !== second.type ||
  (!isDoubleClick && figuresOf(first) !== figuresOf(second));

/** Who asks says that the order is placed; failures are told here. */
export const placeTradeMutation = defineMutation({
  oneAtATime: ({ pair, exchange }: NewOrder) => [pair, exchange],
  wantsElse: isAnother,
  before: showAhead,
  takeBack,
  request: placeTrade,
  succeeded(_, order) {
    setTimeout(() => takeBack(order), PROVISIONAL_MS);
  },
  invalidates: [['orders'], ['positions'], ['profile', 'bot-summary'], ['pnl', 'today'], ['profile', 'equity-summary']],
  reauth: 'aksiUang.reauthPasangOrder',
  lostAnswer: 'aksiUang.koneksiPutusSaatOrder',
  findOut: ({ pair }) => askUntilListsChange((row) => row.pair === pair),
  failure: (error, { exchange }) =>
    actionText('aksiUang.orderGagalPrefix') +
    refusalText(error, { exchange, fallback: actionText('aksiUang.orderGagalFallback') }),
});
