import { useState } from 'react';
import { roundDecimal } from '#base/roundDecimal';
import { equitySummaryQuery } from '#core/data/equity';
import { credentialsQuery } from '#core/data/exchangeKeys';
import { orderExchange } from '#core/data/orderExchange';
import { preferredExchange } from '#core/data/preferredExchange';
import { useMarketRange } from '#core/data/trading/useMarketRange';
import { useTradePreview } from '#core/data/trading/useTradePreview';
import { tradingAccess } from '#core/data/tradingAccess';
import type { PairView } from '#core/format/pairView';
import { areDifferent } from '#core/query/areDifferent';
import { useLiveValue } from '#core/query/liveValue';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { entryPriceDecimals } from '#engines/orders/entryPriceDecimals';
import { type PlannedOrder, plannedOrder, type TradeMarket } from '#engines/orders/plannedOrder';
import type { TradeForm } from '#engines/orders/TradeForm';
import { tradeBalance } from '#engines/orders/tradeBalance';
import type { Ticker } from '#records/market';
import type { OrderPreview } from '#records/trading';
import { hasPriceRun } from '#trade/hasPriceRun';
import type { OrderPanelProps } from '#trade/order-panel/PanelProps';
import { useLivePrice } from '#trade/order-panel/useLivePrice';
import { type RiskChoice, useRiskChoice } from '#trade/order-panel/useRiskChoice';
import { useHeldMarket } from './useHeldMarket';
import { type OrderSize, useSteadySize } from './useSteadySize';
import { type FormChange, useTradeForm } from './useTradeForm';

type LeverageLimits = Pick<OrderPreview, 'max_leverage' | 'safe_max_leverage'>;

/** State of the trade mode: the user's choices, the order that follows from them, and the market's data. */
export interface TradeDesk {
  readonly pair: PairView;
  readonly exchange: string;
  readonly form: TradeForm;
  readonly change: (change: FormChange) => void;
  readonly risk: RiskChoice;
  readonly order: PlannedOrder;
  /** Size of the order as it is shown. */
  readonly size: OrderSize;
  /** True if the order was sent and not changed since. */
  readonly isSent: boolean;
  /** Price of the pair; 0 while unknown. */
  readonly livePrice: number;
  readonly balance: number | null;
  readonly preview: OrderPreview | undefined;
  readonly ticker: Ticker | undefined;
  /** Average range of the market, for the automatic stop. Undefined while loading. */
  readonly range: number | null | undefined;
  /** Key of the text that says which of the user's settings is unknown. Nothing may be sent while there is one. */
  readonly waitsFor: string | undefined;
  /** Keeps the figures while the question about the order is open. */
  readonly hold: (isHeld: boolean) => void;
  readonly isHeld: boolean;
  /** Last check before sending: whether a market order would be filled far from the price it was calculated with. */
  readonly hasPriceRun: () => boolean;
}

export function useTradeDesk({ pair, dir: direction, chartTf: tf }: OrderPanelProps): TradeDesk {
  const exchange = useLiveValue(preferredExchange);
  const { price, ticker } = useLivePrice(pair, exchange);
  const risk = useRiskChoice();
  const { own, change } = useTradeForm();
  const { market: now, hold: holdMarket } = useHeldMarket({
    price,
    range: useMarketRange({ pair: pair.sym, exchange, direction }, own.stop.isAuto ? price : 0),
    balance: tradeBalance(useServiceQuery(equitySummaryQuery()).data, exchange),
    risk: risk.risk,
    leverage: risk.leverage,
  });
  const { price: livePrice, balance, range } = now;

  // A limit price was meant for the exchange on which it was set.
  const [limitExchange, setLimitExchange] = useState(exchange);
  if (limitExchange !== exchange) {
    setLimitExchange(exchange);
    change({ limitPrice: undefined });
  }
  const followed = livePrice > 0 ? roundDecimal(livePrice, entryPriceDecimals(livePrice)) : null;
  /** Last leverage limits from the service. They stay while it can't be reached, so that the leverage doesn't rise. */
  const [limits, setLimits] = useState<LeverageLimits>({});
  const [heldLeverage, setHeldLeverage] = useState<number>();
  const mostLeverage = limits.max_leverage || Number.POSITIVE_INFINITY;
  const form: TradeForm = {
    ...own,
    direction,
    limitPrice: own.limitPrice === undefined ? followed : own.limitPrice,
    size: { ...own.size, risk: now.risk, leverage: Math.min(now.leverage, mostLeverage) },
  };

  const keys = useServiceQuery(credentialsQuery()).data?.items ?? [];
  const hasOnlyOtherKeys =
    keys.length > 0 && keys.every((key) => key.exchange.toLowerCase() !== exchange.toLowerCase());

  const market: TradeMarket = {
    pair: pair.sym,
    exchange: useLiveValue(orderExchange),
    livePrice,
    range: range ?? null,
    balance,
    hasNoKey: useLiveValue(tradingAccess) === 'none' || hasOnlyOtherKeys,
    isRiskLoading: risk.isLoading,
    mostLeverage: heldLeverage,
    tf,
  };
  function waitsFor(): string | undefined {
    if (market.exchange === '') return 'orderPanel.valNoExchange';
    return risk.isLoading ? 'orderPanel.valRiskLoading' : undefined;
  }
  const preview = useTradePreview(market, plannedOrder(form, market, null).draft);
  const { max_leverage, safe_max_leverage } = preview?.answer ?? limits;
  if (max_leverage !== limits.max_leverage || safe_max_leverage !== limits.safe_max_leverage) {
    setLimits({ max_leverage, safe_max_leverage });
  }

  const order = plannedOrder(form, market, preview ?? { draft: null, answer: limits });
  const size = useSteadySize(order, {
    isAnswered: preview !== null && !areDifferent(preview.draft, order.draft),
    isAsked: preview?.isAsked ?? false,
    choices: [own, direction, now.risk, now.leverage],
  });
  return {
    pair,
    exchange,
    form,
    change,
    risk,
    order,
    size,
    isSent: own.sent === direction,
    livePrice,
    balance,
    preview: preview?.answer,
    ticker,
    range,
    waitsFor: waitsFor(),
    hold(isHeld) {
      setHeldLeverage(isHeld ? order.leverage : undefined);
      holdMarket(isHeld);
    },
    isHeld: heldLeverage !== undefined,
    hasPriceRun: () =>
      form.type === 'market' && hasPriceRun({ pair: pair.sym, exchange, price: livePrice, stop: order.stop }),
  };
}
