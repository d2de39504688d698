import { isPositive } from '#base/isPositive';
import { numberOrNull } from '#base/numberOrNull';
import { positiveOrNull } from '#base/positiveOrNull';
import type { OrderDraft, OrderPreview } from '#records/trading';
import { type Direction, decimalsOf, signOf } from '#records/units';
import { type SafeLeverage, wayToStop } from './safeLeverage';

/** The service's last answer about an order on a market, and the order that it is about. */
export interface Previewed {
  readonly draft: OrderDraft;
  readonly answer: OrderPreview;
}

/** Limits, rates and rounding that hold for every order on a market. */
export interface MarketRules {
  readonly mostLeverage: number | null;
  readonly safe: SafeLeverage | null;
  /** Fees for opening and closing, as a share of the order's value. */
  readonly feeRate: number | null;
  /** Smallest difference between two quantities. */
  readonly step: number | null;
  readonly liquidationAt: (direction: Direction, entry: number, leverage: number) => number | null;
}

function qtyStep({ qty_rounded, min_qty }: OrderPreview): number | null {
  const rounded = numberOrNull(qty_rounded);
  if (rounded === null) return null;
  const least = numberOrNull(min_qty);
  // "350" may be rounded to a tenth or to tens; the smallest quantity tells.
  const isMultiple = isPositive(least) && Math.abs(rounded / least - Math.round(rounded / least)) < 1e-6;
  return isMultiple ? least : 10 ** -decimalsOf(rounded);
}

export function marketRules({ draft, answer }: Previewed): MarketRules {
  const side = signOf(draft.direction);
  const qty = numberOrNull(answer.qty_rounded) ?? Number(draft.qty);
  const stop = numberOrNull(draft.sl_price);
  const risk = numberOrNull(answer.risk_usdt);
  const ofMarket = stop !== null && isPositive(risk) && qty > 0 ? stop + (side * risk) / qty : null;
  /** Entry of the order that was asked about. A market order names none, but its risk tells it. */
  const entry = numberOrNull(draft.price) ?? ofMarket;

  const most = positiveOrNull(answer.max_leverage);
  const safe = positiveOrNull(answer.safe_max_leverage);
  const fees = numberOrNull(answer.fees_estimate);

  // A position is liquidated when its margin has fallen to this share of its value.
  const leverage = Math.min(draft.leverage, (draft.risk_auto_mode ? safe : most) ?? draft.leverage);
  const liquidation = numberOrNull(answer.estimated_liq_price);
  const maintenance =
    entry !== null && isPositive(liquidation) ? side * (1 - (entry * (1 - side / leverage)) / liquidation) : null;

  return {
    mostLeverage: most,
    safe: safe === null ? null : { most: safe, way: entry === null || stop === null ? 0 : wayToStop(entry, stop) },
    feeRate: fees !== null && entry !== null && qty > 0 ? fees / (qty * entry) : null,
    step: qtyStep(answer),
    liquidationAt(direction, from, at) {
      const away = signOf(direction);
      const level = maintenance === null ? 0 : (from * (1 - away / at)) / (1 - away * maintenance);
      return positiveOrNull(level);
    },
  };
}
