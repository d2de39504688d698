import type { AccountMode, KeySlot } from '#records/units';
import type { Account } from '#service/world/exchange/createAccount';
import { slotOf } from './botRecord';

/**
 * One entry for each bot of an exchange that a change to `mode` affects. `creds_slot` is the slot that the bot stays in
 * though new bots get another one, or null if it moves.
 */
export function boundBots(
  account: Account,
  exchange: string,
  mode: AccountMode,
): { readonly creds_slot: KeySlot | null }[] {
  const slotOfBots = mode === 'split' ? 'bot' : 'single_or_manual';
  return account.bots
    .all()
    .filter(({ wallet, status }) => wallet.exchange === exchange && status !== 'terminated')
    .filter(({ wallet }) => slotOf(wallet) !== slotOfBots)
    .map(({ wallet }) => ({ creds_slot: mode === 'split' ? slotOf(wallet) : null }));
}
