import BigNumber from 'bignumber.js';
import type { Direction, UnixSeconds } from '#records/units';
import type { Prices } from '#service/prices/createPrices';
import type { Pair } from '#service/prices/pairs';
import { decimalText } from '#service/world/decimalText';
import type { Account } from './createAccount';
import { maxLeverage, rejected, safeLeverage } from './orderTerms';
import type { JoiningOrder } from './positionFrom';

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

/** Share of the way to the stop by which the price may move away before the order is filled. */
const PRICE_ROOM = 0.05;

export const levelText = ({ priceDecimals }: Pair, price: number) =>
  decimalText(new BigNumber(price).dp(priceDecimals));

/** Places orders for signals and zones, which have a stop and targets but no size. */
export function createSizedOrders({ prices, account }: SizingOptions) {
  /**
   * Calculates the size with which the stop costs `riskPct` of the free balance, as far as that balance can carry it. A
   * trade that has waited may begin close to its stop: its size is then based on the planned entry. Or it begins farther
   * away: its leverage is then lowered until the stop comes before the liquidation.
   */
  function sizeFor(trade: Omit<SizedTrade, 'targets'>, entry: number, planned = entry) {
    const { exchange, pair, direction, stop, riskPct, madeAt: decidedAt = account.now() } = trade;
    const wallet = account.walletFor(exchange, 'MANUAL');
    const risk = account.freeOf(wallet).times(riskPct / 100);
    const wayToStop = Math.max(Math.abs(entry - stop), Math.abs(planned - stop));
    const onStep = (quantity: BigNumber) => quantity.dp(pair.quantityDecimals, BigNumber.ROUND_DOWN);
    const order: JoiningOrder = {
      ...{ pair, wallet, source: 'MANUAL', direction, decidedAt },
      ...{ quantity: onStep(risk.div(wayToStop)), stop: new BigNumber(stop), leverage: trade.leverage },
    };
    const farthest = new BigNumber(entry + (entry - stop) * PRICE_ROOM);
    const most = Math.min(trade.leverage, maxLeverage(pair));
    const leverage = safeLeverage(order, account.averageWith(order, farthest), most);
    const free = BigNumber.max(account.freeFor({ ...order, leverage }, farthest), 0);
    const carried = onStep(free.times(0.95 * leverage).div(entry));
    return { quantity: BigNumber.min(order.quantity, carried), leverage, risk: risk.dp(2) };
  }

  return {
    sizeFor,
    /** Places a market order. `planned` is the original entry of a trade that has waited. */
    place(trade: SizedTrade, method: string, planned?: number): void {
      const { exchange, pair, direction, stop, targets, madeAt: decidedAt, targetsSince } = trade;
      const entry = prices.priceOf(pair, account.now());
      const { quantity, leverage } = sizeFor(trade, entry, planned);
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
