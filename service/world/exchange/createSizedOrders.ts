import BigNumber from 'bignumber.js';
import type { Direction, UnixSeconds } from '#records/units';
import type { Prices } from '#service/prices/createPrices';
import type { Pair } from '#service/prices/pairs';
import { decimalText } from '#service/world/decimalText';
import type { Account } from './createAccount';
import { maxLeverage, rejected } from './orderTerms';

/** A trade whose size is calculated from its stop. */
export interface SizedTrade {
  readonly exchange: string;
  readonly pair: Pair;
  readonly direction: Direction;
  readonly stop: number;
  readonly targets: readonly number[];
  readonly leverage: number;
  /** Loss at the stop, in percent of the free balance. */
  readonly riskPct: number;
  /** Time of the decision, if it has waited since. */
  readonly madeAt?: UnixSeconds;
  /** Time at which the targets were last changed, if that was after `madeAt`. */
  readonly targetsSince?: UnixSeconds;
}

interface SizingOptions {
  readonly prices: Prices;
  readonly account: Account;
}

export const levelText = ({ priceDecimals }: Pair, price: number) =>
  decimalText(new BigNumber(price).dp(priceDecimals));

/** Places orders for signals and zones, which have a stop and targets but no size. */
export function createSizedOrders({ prices, account }: SizingOptions) {
  /**
   * Calculates the size with which the stop costs `riskPct` of the free balance, as far as that balance can carry it. A
   * trade that has waited may begin close to its stop: its size is then based on the planned entry.
   */
  function sizeFor(trade: Omit<SizedTrade, 'targets'>, entry: number, planned = entry) {
    const { exchange, pair, stop, leverage, riskPct, madeAt: decidedAt } = trade;
    const wallet = account.walletFor(exchange, 'MANUAL');
    const risk = account.freeOf(wallet).times(riskPct / 100);
    const free = account.freeFor({ ...trade, wallet, source: 'MANUAL', decidedAt });
    const wayToStop = Math.max(Math.abs(entry - stop), Math.abs(planned - stop));
    const carried = free.times(0.95 * leverage).div(entry);
    const quantity = BigNumber.min(risk.div(wayToStop), carried);
    return { quantity: quantity.dp(pair.quantityDecimals, BigNumber.ROUND_DOWN), risk: risk.dp(2) };
  }

  return {
    sizeFor,
    /** Places a market order. `planned` is the original entry of a trade that has waited. */
    place(trade: SizedTrade, method: string, planned?: number): void {
      const { exchange, pair, direction, stop, targets, madeAt: decidedAt, targetsSince } = trade;
      const leverage = Math.min(trade.leverage, maxLeverage(pair));
      const entry = prices.priceOf(pair, account.now());
      const { quantity } = sizeFor({ ...trade, leverage }, entry, planned);
      if (quantity.isZero())
        throw rejected({
          id: 'Saldo tersedia tidak cukup untuk order ini.',
          en: 'The available balance is too low for this order.',
        });
      const order = {
        pair: pair.symbol,
        exchange,
        direction,
        type: 'market',
        qty: decimalText(quantity),
        price: null,
        leverage,
        sl_price: levelText(pair, stop),
        tp_price: null,
      } as const;
      const levels = targets.map((target) => levelText(pair, target));
      account.place(order, { targets: levels, method, decidedAt, targetsSince });
    },
  };
}
