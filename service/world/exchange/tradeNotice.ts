import type { Notice } from '#service/world/notices/createInbox';
import type { ClosedTrade, CloseReason } from './ClosedTrade';
import type { PlacedOrder } from './PlacedOrder';

const ENDS: { readonly [Reason in CloseReason]: { readonly event_key: string; readonly title: string } } = {
  TP_HIT: { event_key: 'tp', title: 'Take profit tercapai' },
  SL_HIT: { event_key: 'sl', title: 'Stop loss kena' },
  LIQUIDATION: { event_key: 'liq', title: 'Posisi terlikuidasi' },
  MANUAL: { event_key: 'position_closed', title: 'Posisi ditutup' },
  EMERGENCY_CLOSE: { event_key: 'position_closed', title: 'Posisi ditutup oleh emergency stop' },
};

/** How the owner hears of an order that was carried out, or of a trade that ended. */
export function tradeNotice(done: PlacedOrder | ClosedTrade): Notice {
  const { pair, wallet, direction } = 'position' in done ? done.position : done;
  const side = `${direction === 'long' ? 'Long' : 'Short'} ${pair.symbol}`;
  const shared = { category: 'Trading', meta: { symbol: pair.symbol, exchange: wallet.exchange } } as const;
  if (!('position' in done)) {
    const body = `${side} ${done.quantity.toFixed()} ${pair.base} di harga ${done.fillPrice?.toFixed() ?? '-'}.`;
    return { ...shared, event_key: 'fill', title: 'Order terisi', level: 'info', body };
  }
  const { reason, quantity, exit, pnl } = done;
  const result = `${pnl.isNegative() ? '' : '+'}${pnl.toFixed(2)}`;
  return {
    ...shared,
    ...ENDS[reason],
    level: reason === 'LIQUIDATION' ? 'critical' : pnl.isNegative() ? 'warning' : 'success',
    body: `${side} ${quantity.toFixed()} ${pair.base} ditutup di harga ${exit.toFixed()}, PnL ${result} USDT.`,
  };
}
