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

/** An account on an exchange that bots trade on. */
export interface ExchangeCapital {
  readonly exchange: string;
  readonly equity: number;
  /** Capital that its bots may use altogether, and what is left for new ones. */
  readonly committed: number;
  readonly free: number;
  /** Largest first. */
  readonly pairs: readonly ExchangeCapitalPair[];
  readonly slot: KeySlot;
  /** Whether new bots trade on it, as do those whose record names no account. */
  readonly takesNewBots: boolean;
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
type Account = Pick<ExchangeCapital, 'exchange' | 'slot'> & { readonly pairs: ExchangeCapitalPair[] };

const clamp = (amount: number, most: number) => Math.min(most, Math.max(0, amount));

function splitEquity(equity: number, available: number | null, free: number | null) {
  if (!(equity > 0) || available === null || free === null) return {};
  const left = clamp(available, equity);
  const freeGate = clamp(free, left);
  return { exchangeHeld: equity - left, botReserved: left - freeGate, freeGate };
}

/**
 * How much of each exchange's balance the bots use or may still use, the largest amount first. Bots that stayed on
 * another account than new ones have an entry of their own.
 */
export function capitalByExchange({ grid, dca, equity, keys, accountMode }: CapitalSources): ExchangeCapital[] {
  const slotAt = (exchange: string) => botSlot(accountModeAt(exchange, keys, accountMode));
  const accounts = new Map<string, Account>();
  function accountAt(exchange: string, slot = slotAt(exchange)): Account {
    const key = `${exchange} ${slot}`;
    const account = accounts.get(key) ?? { exchange, slot, pairs: [] };
    accounts.set(key, account);
    return account;
  }

  const bots = [
    ...grid.map((bot) => ({ bot, committed: gridCommittedCapital(bot) })),
    ...dca.map((bot) => ({ bot, committed: dcaCommittedCapital(bot) })),
  ];
  for (const { bot, committed } of bots) {
    if (!isLiveBotStatus(bot.status)) continue;
    const { pairs } = accountAt((bot.exchange ?? '').toLowerCase(), bot.accountSlot ?? undefined);
    pairs.push({ pair: bot.pair, kind: bot.kind, committed, running: bot.status === 'running' });
  }
  for (const exchange of Object.keys(equity?.per_exchange_slot ?? {})) accountAt(exchange);

  const capitalOf = ({ exchange, slot, pairs }: Account): ExchangeCapital => {
    const amount = (amounts: SlotAmounts | undefined) => {
      const { manual, bot } = amounts?.[exchange] ?? {};
      if (slot === 'bot') return numberOrNull(bot);
      return numberOrNull(manual ?? (slotAt(exchange) === slot ? bot : null));
    };
    const total = amount(equity?.per_exchange_slot) ?? 0;
    const available = amount(equity?.per_exchange_slot_available);
    const committed = pairs.reduce((sum, pair) => sum + pair.committed, 0);
    const { manual, bot } = equity?.per_exchange_slot?.[exchange] ?? {};
    return {
      exchange,
      equity: total,
      committed,
      free: Math.max(0, Math.min(total - committed, available ?? Number.POSITIVE_INFINITY)),
      pairs: [...pairs].sort((a, b) => b.committed - a.committed),
      slot,
      takesNewBots: slot === slotAt(exchange),
      dualWallet: isPositive(numberOrNull(manual)) && isPositive(numberOrNull(bot)),
      ...splitEquity(total, available, amount(equity?.per_exchange_slot_free)),
    };
  };
  return [...accounts.values()]
    .map(capitalOf)
    .filter((account) => account.equity > 0 || account.pairs.length > 0)
    .sort((a, b) => b.committed - a.committed);
}
