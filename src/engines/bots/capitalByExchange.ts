import { isPositive } from '#base/isPositive';
import { numberOrNull } from '#base/numberOrNull';
import type { EquitySummary } from '#records/equity';
import type { ExchangeCredential } from '#records/exchangeKeys';
import type { AccountMode, KeySlot } from '#records/units';
import { accountModeAt, botSlot } from './accountSlot';
import { dcaCommittedCapital, gridCommittedCapital, isLiveBotStatus } from './committedCapital';
import type { DcaBot } from './DcaBot';
import type { GridBot } from './GridBot';

/** Capital that one bot may use. */
export interface ExchangeCapitalPair {
  readonly pair: string;
  readonly kind: 'grid' | 'dca';
  readonly committed: number;
  readonly running: boolean;
}

export interface ExchangeCapital {
  readonly exchange: string;
  /** Equity of the account that bots trade on. */
  readonly equity: number;
  /** Capital that its bots may use altogether, and what is left for new ones. */
  readonly committed: number;
  readonly free: number;
  /** Largest first. */
  readonly pairs: readonly ExchangeCapitalPair[];
  readonly slot: KeySlot;
  /** Whether there is money in both accounts, for bots and for manual trading. */
  readonly dualWallet: boolean;
  /**
   * How the equity is split: margin in use on the exchange, reserved by the service for its bots, and free for new
   * ones. Either all three are set or none.
   */
  readonly exchangeHeld?: number;
  readonly botReserved?: number;
  readonly freeGate?: number;
}

export interface CapitalSources {
  readonly grid: readonly GridBot[];
  readonly dca: readonly DcaBot[];
  readonly equity: Partial<EquitySummary> | undefined;
  readonly keys: readonly ExchangeCredential[];
  readonly accountMode: AccountMode | undefined;
}

type SlotAmounts = EquitySummary['per_exchange_slot'];

const clamp = (amount: number, most: number) => Math.min(most, Math.max(0, amount));

function splitEquity(equity: number, available: number | null, free: number | null) {
  if (!(equity > 0) || available === null || free === null) return {};
  const left = clamp(available, equity);
  const freeGate = clamp(free, left);
  return { exchangeHeld: equity - left, botReserved: left - freeGate, freeGate };
}

/** How much of each exchange's balance the bots use or may still use, the largest amount first. */
export function capitalByExchange({ grid, dca, equity, keys, accountMode }: CapitalSources): ExchangeCapital[] {
  const slotAt = (exchange: string) => botSlot(accountModeAt(exchange, keys, accountMode));
  const amountAt = (exchange: string, amounts: SlotAmounts | undefined) => {
    const { manual, bot } = amounts?.[exchange] ?? {};
    return numberOrNull(slotAt(exchange) === 'bot' ? bot : (manual ?? bot));
  };
  const equityAt = (exchange: string) => amountAt(exchange, equity?.per_exchange_slot) ?? 0;

  const bots = [
    ...grid.map((bot) => ({ bot, committed: gridCommittedCapital(bot) })),
    ...dca.map((bot) => ({ bot, committed: dcaCommittedCapital(bot) })),
  ];
  const pairsAt = new Map<string, ExchangeCapitalPair[]>();
  for (const { bot, committed } of bots) {
    const exchange = (bot.exchange ?? '').toLowerCase();
    const isOnOtherAccount = bot.accountSlot !== null && bot.accountSlot !== slotAt(exchange);
    if (!isLiveBotStatus(bot.status) || isOnOtherAccount) continue;
    const pairs = pairsAt.get(exchange) ?? [];
    pairs.push({ pair: bot.pair, kind: bot.kind, committed, running: bot.status === 'running' });
    pairsAt.set(exchange, pairs);
  }
  for (const exchange of Object.keys(equity?.per_exchange_slot ?? {})) {
    if (!pairsAt.has(exchange) && equityAt(exchange) > 0) pairsAt.set(exchange, []);
  }

  const capitalAt = (exchange: string, pairs: readonly ExchangeCapitalPair[]): ExchangeCapital => {
    const total = equityAt(exchange);
    const available = amountAt(exchange, equity?.per_exchange_slot_available);
    const committed = pairs.reduce((sum, pair) => sum + pair.committed, 0);
    const { manual, bot } = equity?.per_exchange_slot?.[exchange] ?? {};
    return {
      exchange,
      equity: total,
      committed,
      free: Math.max(0, Math.min(total - committed, available ?? Number.POSITIVE_INFINITY)),
      pairs: [...pairs].sort((a, b) => b.committed - a.committed),
      slot: slotAt(exchange),
      dualWallet: isPositive(numberOrNull(manual)) && isPositive(numberOrNull(bot)),
      ...splitEquity(total, available, amountAt(exchange, equity?.per_exchange_slot_free)),
    };
  };
  return [...pairsAt].map(([exchange, pairs]) => capitalAt(exchange, pairs)).sort((a, b) => b.committed - a.committed);
}
