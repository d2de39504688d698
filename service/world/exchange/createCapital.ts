import type { UnixSeconds } from '#records/units';
import { refuse } from '#service/http';
import type { Wallet } from './OpenPosition';

/** Remembers when the user last restarted the capital report of each wallet. */
export function createCapital(wallets: () => readonly Wallet[], now: () => UnixSeconds) {
  const restarts = new Map<Wallet, UnixSeconds>();
  return {
    restartedAt: (wallet: Wallet): UnixSeconds | null => restarts.get(wallet) ?? null,

    /** Takes the present equity as the new starting capital. "all" means every wallet, whatever `slot` says. */
    restart(exchange: string, slot: string): void {
      const meant = wallets().filter(
        (each) => exchange === 'all' || (each.exchange === exchange && each.slot === slot),
      );
      if (meant.length === 0)
        throw refuse(404, 'CAPITAL_NOT_FOUND', { id: 'Modal tidak ditemukan.', en: 'There is no such capital.' });
      for (const wallet of meant) restarts.set(wallet, now());
    },
  };
}
