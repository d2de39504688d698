import { useState } from 'react';
import { numberOrNull } from '#base/numberOrNull';
import { roundDecimal } from '#base/roundDecimal';
import { equitySummaryQuery } from '#core/data/equity';
import { orderExchange } from '#core/data/orderExchange';
import { preferredExchange } from '#core/data/preferredExchange';
import { computeSlQuery } from '#core/data/trading/orders';
import { useTradePreview } from '#core/data/trading/useTradePreview';
import { tradingAccess } from '#core/data/tradingAccess';
import type { PairView } from '#core/format/pairView';
import { useLiveValue } from '#core/query/liveValue';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { entryPriceDecimals } from '#engines/orders/entryPriceDecimals';
import { type PlannedOrder, plannedOrder, type TradeMarket } from '#engines/orders/plannedOrder';
import { priceLevels } from '#engines/orders/priceLevels';
import type { TradeForm } from '#engines/orders/TradeForm';
import { tradeBalance } from '#engines/orders/tradeBalance';
import type { Ticker } from '#records/market';
import type { OrderPreview } from '#records/trading';
import { toDecimalText } from '#records/units';
import type { OrderPanelProps } from '#trade/order-panel/PanelProps';
import { useLivePrice } from '#trade/order-panel/useLivePrice';
import { type RiskChoice, useRiskChoice } from '#trade/order-panel/useRiskChoice';
import { useHeldMarket } from './useHeldMarket';
import { type FormChange, useTradeForm } from './useTradeForm';

type LeverageLimits = Pick<OrderPreview, 'max_leverage' | 'safe_max_leverage'>;

/** The trade mode at work: what was chosen, what comes of it, and what the market says meanwhile. */
export interface TradeDesk {
  readonly pair: PairView;
  readonly exchange: string;
  readonly form: TradeForm;
  readonly change: (change: FormChange) => void;
  readonly risk: RiskChoice;
  readonly order: PlannedOrder;
  readonly balance: number | null;
  readonly preview: OrderPreview | undefined;
  readonly ticker: Ticker | undefined;
  /** The market's average range, for the automatic stop. */
  readonly range: number | null;
  readonly isRangeLoading: boolean;
  /** Names the text that says what of the user's own settings is not known yet. Until then nothing may be sent. */
  readonly waitsFor: string | undefined;
  /** The question about the order is open: its figures stand still. */
  readonly hold: (isHeld: boolean) => void;
}

export function useTradeDesk({ pair, dir: direction, chartTf: tf }: OrderPanelProps): TradeDesk {
  const exchange = useLiveValue(preferredExchange);
  const { price, ticker } = useLivePrice(pair, exchange);
  const risk = useRiskChoice();
  const { market: now, hold } = useHeldMarket({
    price,
    balance: tradeBalance(useServiceQuery(equitySummaryQuery()).data, exchange),
    risk: risk.risk,
    leverage: risk.leverage,
  });
  const { price: livePrice, balance } = now;
  const { own, change } = useTradeForm();

  // A limit price was meant for the exchange on which it was set.
  const [limitExchange, setLimitExchange] = useState(exchange);
  if (limitExchange !== exchange) {
    setLimitExchange(exchange);
    change({ limitPrice: undefined });
  }
  const followed = livePrice > 0 ? roundDecimal(livePrice, entryPriceDecimals(livePrice)) : null;
  /** How much leverage the service last allowed, and called safe. That it can't be asked again must not raise it. */
  const [limits, setLimits] = useState<LeverageLimits>({});
  const mostLeverage = limits.max_leverage || Number.POSITIVE_INFINITY;
  const form: TradeForm = {
    ...own,
    direction,
    limitPrice: own.limitPrice === undefined ? followed : own.limitPrice,
    size: { ...own.size, risk: now.risk, leverage: Math.min(now.leverage, mostLeverage) },
  };

  const entry = priceLevels(form, livePrice, null).entry;
  const rangeQuery = useServiceQuery(
    computeSlQuery(
      form.stop.isAuto && entry > 0
        ? {
            pair: pair.sym,
            exchange,
            direction,
            entry_price: toDecimalText(entry, entryPriceDecimals(entry)),
            atr_multiplier: '1.00',
          }
        : null,
    ),
  );
  const range = form.stop.isAuto ? numberOrNull(rangeQuery.data?.atr) : null;

  const market: TradeMarket = {
    pair: pair.sym,
    exchange: useLiveValue(orderExchange),
    livePrice,
    range,
    balance,
    hasNoKey: useLiveValue(tradingAccess) === 'none',
    isRiskLoading: risk.isLoading,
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

  return {
    pair,
    exchange,
    form,
    change,
    risk,
    order: plannedOrder(form, market, preview ?? { draft: null, answer: limits }),
    balance,
    preview: preview?.answer,
    ticker,
    range,
    isRangeLoading: rangeQuery.isLoading,
    waitsFor: waitsFor(),
    hold,
  };
}
