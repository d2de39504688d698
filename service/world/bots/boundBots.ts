import type { KeySlot } from '#records/units';
import type { Account } from '#service/world/exchange/createAccount';
import { slotOf } from './botRecord';

/**
 * One entry for each bot of an exchange. `creds_slot` is its slot if a new bot would trade in another one; otherwise
 * null.
 */
export function boundBots(account: Account, exchange: string): { readonly creds_slot: KeySlot | null }[] {
  return account.bots
    .all()
    .filter(({ wallet, status }) => wallet.exchange === exchange && status !== 'terminated')
    .map((bot) => {
      const isBound = bot.wallet !== account.walletFor(exchange, bot.kind === 'grid' ? 'GRID' : 'DCA');
      return { creds_slot: isBound ? slotOf(bot.wallet) : null };
    });
}
