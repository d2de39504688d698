import { pause } from '#base/pause';
import { positiveOrNull } from '#base/positiveOrNull';
import { placeTrade } from '#core/api/trading';
import { allTickersQuery, tickerQuery } from '#core/data/market';
import { aboutMarket } from '#core/format/aboutMarket';
import { refusalText } from '#core/format/refusalText';
import { defineMutation } from '#core/query/defineMutation';
import { queryClient } from '#core/query/queryClient';
import { translate } from '#i18n/catalogue';
import type { OrderRequest } from '#records/trading';
import type { DecimalText } from '#records/units';
import { askUntilListsChange } from './askUntilListsChange';
import { untilListsAnswer } from './listsOnScreen';
import { settlingStore } from './settlingStore';
import { heldQuantity } from './settlingViews';

/** Time that the service may need after its answer to list the new order or position. */
const PROVISIONAL_MS = 20_000;

/** The client's own id prevents a second order when the network or the browser repeats the request. */
export type NewOrder = OrderRequest & Required<Pick<OrderRequest, 'client_order_id'>>;

/** The last price of the pair that the page has loaded; 0 if there is none. */
function knownPrice({ pair, exchange }: OrderRequest): DecimalText {
  const ticker = queryClient.getQueryData(tickerQuery(pair, exchange).queryKey);
  const tickers = queryClient.getQueryData(allTickersQuery(exchange).queryKey)?.tickers;
  return `${positiveOrNull(ticker?.last_price) ?? positiveOrNull(tickers?.[pair]?.last_price) ?? 0}`;
}

const rowId = ({ type, client_order_id }: NewOrder) => `settling-${type === 'limit' ? 'ord-' : ''}${client_order_id}`;

/** Fields that both kinds of provisional rows take from the order. */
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

/** Limit orders are listed with the orders, since they may rest. */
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
    heldBefore: heldQuantity(order),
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
    heldBefore: heldQuantity(order) ?? 0,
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

/**
 * Whether a second order differs from the first. The panel computes figures from the price, which may change between
 * the clicks of a double click.
 */
const isAnother = (first: OrderRequest, second: OrderRequest, isDoubleClick: boolean) =>
  first.direction !== second.direction ||
  first.type !== second.type ||
  (!isDoubleClick && figuresOf(first) !== figuresOf(second));

/** The caller reports success; failures are reported here. */
export const placeTradeMutation = defineMutation({
  oneAtATime: ({ pair, exchange }: NewOrder) => [pair, exchange],
  wantsElse: isAnother,
  before: showAhead,
  takeBack,
  request: placeTrade,
  async succeeded(_, order) {
    await pause(PROVISIONAL_MS);
    await untilListsAnswer();
    takeBack(order);
  },
  invalidates: [['orders'], ['positions'], ['profile', 'bot-summary'], ['pnl', 'today'], ['profile', 'equity-summary']],
  reauth: 'aksiUang.reauthPasangOrder',
  about: aboutMarket,
  lostAnswer: 'aksiUang.koneksiPutusSaatOrder',
  findOut: ({ pair }) => askUntilListsChange((row) => row.pair === pair),
  failure: (error, { exchange }) =>
    translate('aksiUang.orderGagalPrefix') +
    refusalText(error, { exchange, fallback: translate('aksiUang.orderGagalFallback') }),
});
