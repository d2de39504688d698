/*
 * Pairs the operations for positions, orders, trades, equity, signals and the watchlist with
 * sample calls. Placing a trade and submitting a signal build on the bodies used for their
 * previews, adding the fields that only the final request has. Where a client function takes loose
 * arguments, `asks` and `sends` show which of them end up in the path, the query or the body.
 */
import { getEquityHistory, getEquitySummary, getPnlToday, getUpnlHistory } from '#core/api/equity';
import { executePendingSignal, parseSignalViaServer, previewSignal, submitManualSignal } from '#core/api/signals';
import {
  cancelOrder,
  closePosition,
  closePositionPartial,
  computeStopLoss,
  listOrders,
  listPositions,
  listRejectedLimits,
  moveStopToBreakEven,
  placeTrade,
  previewTrade,
  updatePositionSlTp,
} from '#core/api/trading';
import { addWatchlistItem, getWatchlist, removeWatchlistItem } from '#core/api/watchlist';
import type { OperationCalls } from './OperationCall';
import { order, signal, stopRequest } from './sampleBodies';

/**
 * The nulls are part of the expected body, so the client must pass them on and not drop them.
 */
const newStop = { sl_price: '1', tp_price: null, tp_prices: null } as const;
/**
 * The previewed order plus two fields for placing it. The client order id is fixed, so repeated
 * runs send the same one.
 */
const placed = { ...order, client_order_id: 'trd_workbench', expire_hours: 4 };
/**
 * `as const` narrows only the fields written here; those spread from `signal` keep their declared
 * types.
 */
const signalToSend = { ...signal, leverage: 5, tf: 'H1', wick_filter: true, expire_hours: 24 } as const;
const pair = { exchange: 'bybit', symbol: 'DOTUSDT' };

/**
 * The position id 'a/b' in the close entry is deliberate input for the encoding: the slash must
 * become `%2F`, or the id would split into two path segments.
 */
export const tradingCalls = {
  'GET /positions': { call: (token) => listPositions(token, 'bybit'), asks: '/positions?exchange=bybit' },
  'POST /positions/{id}/close': { call: (token) => closePosition(token, 'a/b'), asks: '/positions/a%2Fb/close' },
  'POST /positions/{id}/close-partial': {
    // The quantity stays a string all the way, so '0.01' is sent exactly as written.
    call: (token) => closePositionPartial(token, 'p1', '0.01'),
    asks: '/positions/p1/close-partial',
    sends: { qty: '0.01' },
  },
  'POST /positions/{id}/move-be': { call: (token) => moveStopToBreakEven(token, 'p1'), asks: '/positions/p1/move-be' },
  'PATCH /positions/{id}/sl-tp': {
    call: (token) => updatePositionSlTp(token, 'p1', newStop),
    asks: '/positions/p1/sl-tp',
    sends: newStop,
  },
  'GET /orders': {
    // Of the arguments after the token, only the status and the limit appear in the expected
    // address.
    call: (token) => listOrders(token, 'pending', '', '', '', 20),
    asks: '/orders?status=pending&limit=20',
  },
  'GET /orders/rejected-limits': {
    call: (token) => listRejectedLimits(token, 72),
    asks: '/orders/rejected-limits?hours=72',
  },
  'DELETE /orders/{id}': { call: (token) => cancelOrder(token, 'o1', ''), asks: '/orders/o1?symbol=' },
  'POST /trade/place': { call: (token) => placeTrade(token, placed), sends: placed },
  'POST /trade/preview': { call: (token) => previewTrade(token, order), sends: order },
  'POST /trade/compute-sl': { call: (token) => computeStopLoss(token, stopRequest), sends: stopRequest },
  'GET /pnl/today': { call: getPnlToday },
  'GET /profile/equity-summary': { call: getEquitySummary },
  'GET /profile/upnl-history': { call: getUpnlHistory },
  'GET /profile/equity-history': {
    // The offset is an argument here, unlike in the journal calls, where the client supplies it.
    // The final true becomes `adjust_flow=true`.
    call: (token) => getEquityHistory(token, '24h', '2026-05-14', 420, true),
    asks: '/profile/equity-history?period=24h&date=2026-05-14&tz_offset_min=420&adjust_flow=true',
  },

  'POST /signal/manual': { call: (token) => submitManualSignal(token, signalToSend), sends: signalToSend },
  'POST /signal/parse': {
    call: (token) => parseSignalViaServer(token, 'BUY BTC 80000 SL 78000 TP 84000'),
    sends: { text: 'BUY BTC 80000 SL 78000 TP 84000' },
  },
  'POST /signal/preview': { call: (token) => previewSignal(token, signal), sends: signal },
  'POST /signal/pending/{id}/execute': {
    call: (token) => executePendingSignal(token, 'sig_1'),
    asks: '/signal/pending/sig_1/execute',
  },

  'GET /watchlist': { call: getWatchlist },
  'POST /watchlist': { call: (token) => addWatchlistItem(token, pair), sends: pair },
  'DELETE /watchlist/{symbol}': {
    // The argument order differs from the address: the exchange comes first, yet it goes into the
    // query, while the symbol goes into the path.
    call: (token) => removeWatchlistItem(token, 'bybit', 'DOTUSDT'),
    asks: '/watchlist/DOTUSDT?exchange=bybit',
  },
} satisfies OperationCalls;
