import { useMemo } from 'react';
import { equitySummaryQuery } from '#core/data/equity';
import { credentialsQuery } from '#core/data/exchangeKeys';
import { profileQuery } from '#core/data/profile';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { capitalByExchange, type ExchangeCapital } from '#engines/bots/capitalByExchange';
import { dcaBotsQuery, gridBotsQuery } from './botQueries';

/**
 * How much of each exchange's balance the bots hold or may take, as far as known. Call it in lists, not in their rows.
 */
export function useCapitalByExchange(): readonly ExchangeCapital[] {
  const grid = useServiceQuery(gridBotsQuery()).data?.items;
  const dca = useServiceQuery(dcaBotsQuery()).data?.items;
  const equity = useServiceQuery(equitySummaryQuery()).data;
  const keys = useServiceQuery(credentialsQuery()).data?.items;
  const accountMode = useServiceQuery(profileQuery()).data?.account_mode;
  return useMemo(
    () => capitalByExchange({ grid: grid ?? [], dca: dca ?? [], equity, keys: keys ?? [], accountMode }),
    [grid, dca, equity, keys, accountMode],
  );
}
