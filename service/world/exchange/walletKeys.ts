import type { ExchangeCredential } from '#records/exchangeKeys';
import type { Wallet } from './OpenPosition';

type Key = Pick<ExchangeCredential, 'exchange' | 'slot_type' | 'account_mode'>;

/** Wallets that these keys open. If bots and manual trading share an account, a bot's key opens the manual wallet. */
export function walletKeys(credentials: readonly Key[]): Pick<Wallet, 'exchange' | 'slot'>[] {
  const keys = new Map<string, Pick<Wallet, 'exchange' | 'slot'>>();
  for (const { exchange, slot_type, account_mode } of credentials) {
    const slot = slot_type === 'bot' && account_mode === 'split' ? 'bot' : 'manual';
    keys.set(`${exchange} ${slot}`, { exchange, slot });
  }
  return [...keys.values()];
}
