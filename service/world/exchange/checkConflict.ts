import { refuse } from '#service/http';
import type { Pair } from '#service/prices/pairs';
import type { PositionSource, Wallet } from './OpenPosition';

interface Activity {
  readonly pair: Pair;
  readonly wallet: Wallet;
  readonly source: PositionSource;
}

/**
 * Refuses a pair that is already traded in the same wallet from another source. Sources are manual trading, the
 * scanner, grid bots and DCA bots.
 */
export function checkConflict(wanted: Activity, wallets: readonly Wallet[], others: readonly Activity[]): void {
  const { pair, wallet, source } = wanted;
  const rivals = others.filter((each) => each.pair === pair && each.wallet === wallet && each.source !== source);
  if (rivals.length === 0) return;
  const isSplit = wallets.filter(({ exchange }) => exchange === wallet.exchange).length > 1;
  throw refuse(
    409,
    'PAIR_ALREADY_ACTIVE',
    { id: `${pair.symbol} sudah dipakai di akun ini.`, en: `${pair.symbol} is already in use on this account.` },
    {
      pair: pair.symbol,
      exchange: wallet.exchange,
      entering: source.toLowerCase(),
      conflict_with: [...new Set(rivals.map((each) => each.source.toLowerCase()))],
      account_mode: isSplit ? 'split' : 'shared',
      variant: isSplit ? 'use_subaccount' : 'switch_split',
    },
  );
}
