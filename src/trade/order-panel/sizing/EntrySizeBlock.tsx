import type { SizedEntry } from '#engines/orders/sizedEntry';
import type { TradeDesk } from '#trade/order-panel/trade/useTradeDesk';
import { RiskSizeBlock } from './RiskSizeBlock';

interface EntrySizeBlockProps {
  readonly base: string;
  readonly risk: TradeDesk['risk'];
  readonly sizing: SizedEntry;
}

/** The panel's risk and leverage, with the size of an order that waits for its price. */
export const EntrySizeBlock = ({ base, risk, sizing }: EntrySizeBlockProps) => (
  <RiskSizeBlock
    base={base}
    risk={Number(risk.risk)}
    onRisk={risk.chooseRisk}
    leverage={sizing.leverage}
    leverageCap={sizing.leverageCap}
    onLeverage={risk.chooseLeverage}
    riskUsd={sizing.riskUsd}
    qty={sizing.qty}
    notional={sizing.notional}
    margin={sizing.margin}
  />
);
