/*
 * Turns the end of an order or of a trade into a message in Indonesian and English. One function
 * takes both kinds of record and tells them apart by the field `position`, which only a closed
 * trade carries. Orders get a fixed title and the level `info`. For trades, the close reason picks
 * the title from a table, and the sign of the result picks the level unless the trade was
 * liquidated.
 */
import type { Words } from '#service/words';
import type { Notice } from '#service/world/notices/createInbox';
import type { ClosedTrade, CloseReason } from './ClosedTrade';
import type { PlacedOrder } from './PlacedOrder';

type End = { readonly event_key: string; readonly title: Words };

const CLOSED: End = { event_key: 'position_closed', title: { id: 'Posisi ditutup', en: 'Position closed' } };
const PART_CLOSED: End = {
  event_key: 'position_closed',
  title: { id: 'Sebagian posisi ditutup', en: 'Part of the position closed' },
};

/**
 * Reasons without an entry here get their title from the closed quantity instead. A reason listed
 * here keeps its title even when only part of the position was closed.
 */
const ENDS: { readonly [Reason in CloseReason]?: End } = {
  TP_HIT: { event_key: 'tp', title: { id: 'Take profit tercapai', en: 'Take profit reached' } },
  SL_HIT: { event_key: 'sl', title: { id: 'Stop loss kena', en: 'Stop loss hit' } },
  LIQUIDATION: { event_key: 'liq', title: { id: 'Posisi terlikuidasi', en: 'Position liquidated' } },
  EMERGENCY_CLOSE: {
    event_key: 'position_closed',
    title: { id: 'Posisi ditutup oleh emergency stop', en: 'Position closed by the emergency stop' },
  },
};

/** Notice of a filled or expired order, or a closed trade. */
export function tradeNotice(done: PlacedOrder | ClosedTrade): Notice {
  const { pair, wallet, direction } = 'position' in done ? done.position : done;
  const side = `${direction === 'long' ? 'Long' : 'Short'} ${pair.symbol}`;
  const shared = { category: 'Trading', meta: { symbol: pair.symbol, exchange: wallet.exchange } } as const;
  if (!('position' in done)) {
    if (done.status === 'expired') {
      const title = { id: 'Order limit kedaluwarsa', en: 'Limit order expired' };
      const body = { id: `${side} tidak terisi.`, en: `${side} was not filled.` };
      return { ...shared, event_key: 'order_expired', title, level: 'info', body };
    }
    // Every status other than `expired` ends up here and is told as a fill. An order without a
    // fill price shows "-" instead.
    const body = {
      id: `${side} ${done.quantity.toFixed()} ${pair.base} di harga ${done.fillPrice?.toFixed() ?? '-'}.`,
      en: `${side} ${done.quantity.toFixed()} ${pair.base} at ${done.fillPrice?.toFixed() ?? '-'}.`,
    };
    return { ...shared, event_key: 'fill', title: { id: 'Order terisi', en: 'Order filled' }, level: 'info', body };
  }
  const { position, reason, quantity, exit, pnl } = done;
  // Only the plus is added by hand, since a negative number brings its own minus: 12.5 becomes
  // "+12.50" and -3 becomes "-3.00".
  const result = `${pnl.isNegative() ? '' : '+'}${pnl.toFixed(2)}`;
  return {
    ...shared,
    ...(ENDS[reason] ?? (quantity.lt(position.quantity) ? PART_CLOSED : CLOSED)),
    level: reason === 'LIQUIDATION' ? 'critical' : pnl.isNegative() ? 'warning' : 'success',
    body: {
      id: `${side} ${quantity.toFixed()} ${pair.base} ditutup di harga ${exit.toFixed()}, PnL ${result} USDT.`,
      en: `${side} ${quantity.toFixed()} ${pair.base} closed at ${exit.toFixed()}, PnL ${result} USDT.`,
    },
  };
}
