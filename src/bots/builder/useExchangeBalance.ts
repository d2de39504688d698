import { numberOrNull } from '#base/numberOrNull';
import { useCapitalByExchange } from '#core/data/bots/useCapitalByExchange';
import { equitySummaryQuery } from '#core/data/equity';
import { credentialsQuery } from '#core/data/exchangeKeys';
import { profileQuery } from '#core/data/profile';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { accountModeAt, pickAccountSlot } from '#engines/bots/accountSlot';
import { freeCapitalOf } from '#engines/bots/marginBlockedPairs';

interface ExchangeBalance {
  /** Balance of the account that bots trade on, without the margin in use. */
  readonly balance: number | null;
  /** Capital that the other bots on the exchange leave for a new one. */
  readonly free: number | null;
  /** The smaller of `balance` and `free`. */
  readonly available: number | null;
}

/** Balance on an exchange that a new bot can be sized from. Null where unknown. */
export function useExchangeBalance(exchange: string): ExchangeBalance {
  const slots = useServiceQuery(equitySummaryQuery()).data?.per_exchange_slot_available?.[exchange];
  const keys = useServiceQuery(credentialsQuery()).data?.items ?? [];
  const mode = accountModeAt(exchange, keys, useServiceQuery(profileQuery()).data?.account_mode);

  const balance = numberOrNull(pickAccountSlot(slots, mode));
  const free = freeCapitalOf(exchange, useCapitalByExchange());
  const available = balance === null || free === null ? (balance ?? free) : Math.min(balance, free);
  return { balance, free, available };
}
