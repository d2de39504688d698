import { toSeconds, type UnixSeconds } from '#records/units';
import type { StoredKey } from '#service/people/people';
import type { Wallet } from './OpenPosition';

/** An exchange key, named like the wallet that it opens. */
export interface WalletKey extends Pick<Wallet, 'exchange' | 'slot'> {
  /** Whether it is the only key in use on its exchange, for bots and manual trading. */
  readonly isShared: boolean;
  /** Time from which the exchange refuses the key; null if it never expires. */
  readonly expiresAt: UnixSeconds | null;
}

type Key = Pick<StoredKey, 'exchange' | 'slot_type' | 'account_mode' | 'expiresAt'>;

/**
 * Exchange keys in use. If bots and manual trading share an account, that is the main key, or a bot's key that is the
 * only one. It opens the manual wallet.
 */
export function walletKeys(credentials: readonly Key[]): WalletKey[] {
  const isUsed = ({ exchange, slot_type, account_mode }: Key) =>
    slot_type !== 'bot' ||
    account_mode === 'split' ||
    !credentials.some((each) => each.exchange === exchange && each.slot_type !== 'bot');
  return credentials.filter(isUsed).map(({ exchange, slot_type, account_mode, expiresAt }) => ({
    exchange,
    slot: slot_type === 'bot' && account_mode === 'split' ? 'bot' : 'manual',
    isShared: account_mode === 'shared',
    expiresAt: expiresAt === null ? null : toSeconds(Date.parse(expiresAt)),
  }));
}

/** Whether one of the keys opens a wallet, and the exchange still accepts it. */
export const hasValidKey = (keys: readonly WalletKey[], { exchange, slot }: Wallet, now: UnixSeconds): boolean =>
  keys.some((key) => key.exchange === exchange && key.slot === slot && (key.expiresAt === null || now < key.expiresAt));
