import { useState } from 'react';
import { numberOrNull } from '#base/numberOrNull';
import { roundDecimal } from '#base/roundDecimal';
import { newestPrice } from '#core/data/newestPrice';
import { preferredExchange } from '#core/data/preferredExchange';
import { useMarketRange } from '#core/data/trading/useMarketRange';
import { useOrderTerms } from '#core/data/trading/useOrderTerms';
import { usePlanned } from '#core/data/trading/useTradePreview';
import type { PairView } from '#core/format/pairView';
import { useLiveValue } from '#core/query/liveValue';
import { entryPriceDecimals } from '#engines/orders/entryPriceDecimals';
import type { OrderTerms } from '#engines/orders/OrderTerms';
import { type PlannedOrder, plannedOrder } from '#engines/orders/plannedOrder';
import type { TradeForm } from '#engines/orders/TradeForm';
import type { Ticker } from '#records/market';
import { hasPriceRun } from '#trade/hasPriceRun';
import type { OrderPanelProps } from '#trade/order-panel/PanelProps';
import { useLivePrice } from '#trade/order-panel/useLivePrice';
import { type RiskChoice, useRiskChoice } from '#trade/order-panel/useRiskChoice';
import { useHeldMarket } from './useHeldMarket';
import { type FormActs, useTradeForm } from './useTradeForm';

/** State of the trade mode: the user's choices, the order that follows from them, and the market's data. */
export interface TradeDesk extends FormActs {
  readonly pair: PairView;
  readonly exchange: string;
  readonly form: TradeForm;
  readonly risk: RiskChoice;
  /** The user's terms with choices that are still being saved. All modes order by them. */
  readonly terms: OrderTerms;
  readonly order: PlannedOrder;
  /** True if the order was sent and not changed since. */
  readonly isSent: boolean;
  /** Price of the pair; 0 while unknown. */
  readonly livePrice: number;
  readonly ticker: Ticker | undefined;
  /** Average range of the market, for the automatic stop. Undefined while loading. */
  readonly range: number | null | undefined;
  /** Keeps the figures while the question about an order is open, whose leverage may not rise. Null ends that. */
  readonly hold: (leverage: number | null) => void;
  /** Last check before sending: whether a market order would be filled far from the price it was calculated with. */
  readonly hasPriceRun: () => boolean;
}

export function useTradeDesk({ pair, dir: direction, chartTf: tf }: OrderPanelProps): TradeDesk {
  const exchange = useLiveValue(preferredExchange);
  const { price, ticker } = useLivePrice(pair, exchange);
  const stored = useOrderTerms();
  const risk = useRiskChoice();
  const { own, ...acts } = useTradeForm();
  const { market: now, hold: holdMarket } = useHeldMarket(
    {
      price,
      range: useMarketRange({ pair: pair.sym, exchange, direction }, own.stop.isAuto ? price : 0),
      balance: stored.balance,
      risk: risk.risk,
      leverage: risk.leverage,
      positions: stored.positions,
    },
    () => newestPrice(pair.sym, exchange),
  );
  const { price: livePrice, range } = now;

  // A limit price was meant for the exchange on which it was set. It stays when the first one becomes known.
  const [limitExchange, setLimitExchange] = useState(stored.exchange);
  if (limitExchange !== stored.exchange) {
    setLimitExchange(stored.exchange);
    if (limitExchange) acts.change({ limitPrice: undefined });
  }
  const followed = own.heldPrice ?? (livePrice > 0 ? roundDecimal(livePrice, entryPriceDecimals(livePrice)) : null);
  const form: TradeForm = { ...own, direction, limitPrice: own.limitPrice === undefined ? followed : own.limitPrice };

  const [mostLeverage, setMostLeverage] = useState<number | null>(null);
  const terms: OrderTerms = {
    ...stored,
    balance: now.balance,
    risk: now.risk,
    positions: now.positions,
    mmr: numberOrNull(ticker?.mmr) || undefined,
    leverage: Math.min(now.leverage, mostLeverage ?? now.leverage),
  };
  const order = usePlanned({ pair: pair.sym, exchange: terms.exchange }, (preview) =>
    plannedOrder(form, { pair: pair.sym, terms, livePrice, range: range ?? null, tf }, preview),
  );
  return {
    pair,
    exchange,
    form,
    ...acts,
    risk,
    terms,
    order,
    isSent: own.sent === direction,
    livePrice,
    ticker,
    range,
    hold(leverage) {
      setMostLeverage(leverage);
      holdMarket(leverage !== null);
    },
    hasPriceRun: () =>
      form.type === 'market' && hasPriceRun({ pair: pair.sym, exchange, price: livePrice, stop: order.stop }),
  };
}
