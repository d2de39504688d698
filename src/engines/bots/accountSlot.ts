import type { ExchangeCredential } from '#records/exchangeKeys';
import type { AccountMode, BalanceSlot, KeySlot } from '#records/units';

type Mode = AccountMode | null | undefined;

/**
 * Whether bots share the user's account on this exchange. Until they have a key of their own they always do. Without any
 * key there, the profile's setting applies.
 */
export function accountModeAt(exchange: string, keys: readonly ExchangeCredential[], byDefault: Mode): Mode {
  const own = keys.filter((key) => key.exchange.toLowerCase() === exchange.toLowerCase());
  const ofBots = own.find(({ slot_type }) => slot_type === 'bot');
  return own.length > 0 && !ofBots ? 'shared' : (ofBots?.account_mode ?? byDefault);
}

/** Slot of the account that bots trade on in this mode. */
export const botSlot = (mode: Mode): KeySlot => (mode === 'split' ? 'bot' : 'single_or_manual');

/** The amount that bots can use, from an exchange's amounts by slot. */
export function pickAccountSlot<Amount>(
  amounts: { readonly [Slot in BalanceSlot]?: Amount } | null | undefined,
  mode: Mode,
): Amount | undefined {
  if (mode === 'split') return amounts?.bot;
  return mode === 'shared' ? (amounts?.manual ?? amounts?.bot) : (amounts?.bot ?? amounts?.manual);
}
