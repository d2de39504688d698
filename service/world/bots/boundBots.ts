import type { AccountMode, KeySlot } from '#records/units';
import type { Account } from '#service/world/exchange/createAccount';
import { slotOf } from './botRecord';

/**
 * One entry for each bot of an exchange whose account was changed to `mode`. `creds_slot` is the slot that the bot
 * stays in if the mode has another one for bots; otherwise null.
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
    .map(({ wallet }) => ({ creds_slot: slotOf(wallet) === slotOfBots ? null : slotOf(wallet) }));
}
