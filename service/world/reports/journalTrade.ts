import type { JournalTrade } from '#records/journal';
import { signOf, toTradeSide, type UnixSeconds } from '#records/units';
import { isoTime } from '#service/isoTime';
import type { ClosedTrade } from '#service/world/exchange/ClosedTrade';
import { marginOf, type OpenPosition } from '#service/world/exchange/OpenPosition';
import { TAKER_FEE } from '#service/world/exchange/orderTerms';
import type { LabelsOf } from '#service/world/journal/createTradeReviews';

const rounded = (value: number) => Math.round(value * 100) / 100;

/** Planned profit per dollar at risk, before fees and after. */
function plannedRatios({ position }: ClosedTrade): {
  readonly rr: number | null;
  readonly rr_net: number | null;
} {
  const { entry, plan } = position;
  const risk = plan.risk?.toNumber();
  if (!risk || plan.targets.length === 0) return { rr: null, rr_net: null };
  const rewards = plan.targets.map((target) => target.minus(entry).abs().toNumber());
  const reward = rewards.reduce((sum, each) => sum + each) / rewards.length;
  const fees = entry.toNumber() * 2 * TAKER_FEE;
  return { rr: rounded(reward / risk), rr_net: rounded((reward - fees) / (risk + fees)) };
}

/** Planned loss of the closed part at the stops of its orders; null without a stop. */
function riskOf({ position, quantity }: ClosedTrade): number | null {
  return position.plan.risk?.times(quantity).dp(2).toNumber() ?? null;
}

/** Stop to which the planned loss belongs, even if it was moved since. */
const plannedStop = ({ entry, direction, pair, plan, stop }: OpenPosition) =>
  plan.risk ? entry.minus(plan.risk.times(signOf(direction))).dp(pair.priceDecimals) : stop;

function targetResults({ position, reason, exit }: ClosedTrade) {
  const { reached, targets } = position;
  // An order that joins a position can bring back a target that was reached already.
  const closed = [...new Set((reason === 'TP_HIT' ? [...reached, exit] : reached).map(Number))];
  const levels = [...new Set([...reached, ...targets].map(Number))];
  const result = (index: number) => ({
    target: levels[index] ?? null,
    isReached: index < closed.length,
    price: closed[index] ?? null,
  });
  const [first, second, third] = [result(0), result(1), result(2)];
  return {
    tp1: first.target,
    tp1_closed: first.isReached,
    tp1_close_price: first.price,
    tp2: second.target,
    tp2_closed: second.isReached,
    tp2_close_price: second.price,
    tp3: third.target,
    tp3_closed: third.isReached,
    tp3_close_price: third.price,
  };
}

/** Figures of a closed trade that never change. Playbook and tags can, and the time depends on the reader. */
type TradeRecord = Omit<JournalTrade, 'time' | 'playbook_id' | 'playbook_name' | 'custom_tags'>;

/** Records are cached, because reports go through hundreds of trades. */
const known = new WeakMap<ClosedTrade, TradeRecord>();

/** Figures of a closed trade for the journal. */
export function tradeRecord(trade: ClosedTrade): TradeRecord {
  const record = known.get(trade) ?? makeRecord(trade);
  known.set(trade, record);
  return record;
}

interface LogOptions {
  /** Seconds that the reader's time zone is ahead of UTC. */
  readonly offset: UnixSeconds;
  readonly isOneDay: boolean;
  readonly labelsOf: LabelsOf;
}

/** A closed trade as the journal's log shows it. */
export function journalTrade(trade: ClosedTrade, { offset, isOneDay, labelsOf }: LogOptions): JournalTrade {
  const local = isoTime(trade.closedAt + offset);
  const [day, time] = [local.slice(5, 10), local.slice(11, 16)];
  const { playbook, tags } = labelsOf(trade);
  return {
    ...tradeRecord(trade),
    time: isOneDay ? time : `${day} ${time}`,
    playbook_id: playbook?.id ?? null,
    playbook_name: playbook?.name ?? null,
    custom_tags: tags,
  };
}

function makeRecord(trade: ClosedTrade): TradeRecord {
  const { id, position, quantity, exit, pnl, fee, funding, reason, closedAt } = trade;
  const { pair, wallet, source, direction, entry, plan } = position;
  const risk = riskOf(trade);
  const equity = plan.equity.toNumber();
  return {
    id,
    pair: pair.symbol,
    base: pair.base,
    side: toTradeSide(direction),
    source,
    entry_method: plan.entryMethod,
    setup: plan.setup,
    tf: plan.timeframe,
    entry: entry.toNumber(),
    exit: exit.toNumber(),
    fill_entry: entry.toNumber(),
    fill_exit: exit.toNumber(),
    pnl: pnl.toNumber(),
    pnl_pct: pnl
      .div(marginOf({ ...position, quantity }))
      .times(100)
      .dp(2)
      .toNumber(),
    pnl_fee: fee.toNumber(),
    pnl_funding: funding.toNumber(),
    r_multiple: risk ? rounded(pnl.toNumber() / risk) : null,
    ...plannedRatios(trade),
    outcome: pnl.gt(0) ? 'win' : pnl.lt(0) ? 'loss' : 'even',
    qty: quantity.toNumber(),
    sl: plannedStop(position)?.toNumber() ?? null,
    close_reason: reason,
    be_moved: position.isAtBreakEven,
    duration_min: Math.round((closedAt - position.openedAt) / 60),
    risk_pct_equity: risk !== null && equity > 0 ? rounded((risk / equity) * 100) : null,
    risk_usdt: risk,
    equity_at_entry: equity,
    ...targetResults(trade),
    trend: plan.market?.trend ?? null,
    confluence: plan.market?.confluence ?? null,
    atr: plan.market?.atr ?? null,
    exchange: wallet.exchange,
  };
}
