import { roundDecimal } from '#base/roundDecimal';
import type { WireBot } from '#records/bots';
import { type KeySlot, toDecimalText } from '#records/units';
import { isoTime } from '#service/isoTime';
import type { Wallet } from '#service/world/exchange/OpenPosition';
import type { Bot, Lot } from './Bot';

/** Slot of the exchange key that a wallet belongs to. */
export const slotOf = ({ slot }: Wallet): KeySlot => (slot === 'bot' ? 'bot' : 'single_or_manual');

/** Average entry price of lots; null without any. */
export function averageEntry(lots: readonly Lot[]): number | null {
  const quantity = lots.reduce((sum, each) => sum + each.quantity, 0);
  const value = lots.reduce((sum, each) => sum + each.price * each.quantity, 0);
  return quantity > 0 ? roundDecimal(value / quantity, 10) : null;
}

/** Fields that the records of all bots share: the settings as they were sent, and the present state. */
export function botRecord({ id, pair, wallet, status, sent, earned, begunAt }: Bot, openResult: number): WireBot {
  const { preset, direction, leverage, stop_loss_pct, breaker } = sent;
  const { max_dd_pct, max_dd_action, daily_loss_limit, daily_loss_mode, daily_loss_pct, capital_lock } = breaker;
  return {
    id,
    pair: pair.symbol,
    exchange: wallet.exchange,
    preset,
    status,
    direction,
    leverage,
    account_slot: slotOf(wallet),
    realized_pnl_usd: toDecimalText(earned, 2),
    unrealized_pnl_usd: toDecimalText(openResult, 2),
    stop_loss_pct,
    max_dd_pct,
    max_dd_action,
    daily_loss_limit,
    daily_loss_mode,
    daily_loss_pct,
    capital_lock,
    created_at: isoTime(begunAt),
  };
}
