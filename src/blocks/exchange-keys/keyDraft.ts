import type { ConnectableExchange, NewCredential } from '#records/exchangeKeys';
import type { KeyMode } from '#records/units';

/** Typed parts of an exchange key, and the mode chosen for it. */
export interface KeyDraft {
  readonly mode: KeyMode;
  readonly apiKey: string;
  readonly apiSecret: string;
  readonly passphrase: string;
}

export const EMPTY_KEY: KeyDraft = { mode: 'live', apiKey: '', apiSecret: '', passphrase: '' };

const SHORTEST = 8;

export const modesOf = (exchange: ConnectableExchange | undefined): readonly KeyMode[] =>
  exchange?.modes?.length ? exchange.modes : ['live'];

/**
 * The chosen mode, or the first one of an exchange that doesn't have it. The draft keeps the choice for other
 * exchanges.
 */
export function modeOn(exchange: ConnectableExchange | undefined, { mode }: KeyDraft): KeyMode {
  const modes = modesOf(exchange);
  return modes.includes(mode) ? mode : (modes[0] ?? mode);
}

/** The key exactly as typed, or null while something is missing. */
export function keyToSend(exchange: ConnectableExchange | undefined, draft: KeyDraft): NewCredential | null {
  const { apiKey, apiSecret, passphrase } = draft;
  if (!exchange || apiKey.length < SHORTEST || apiSecret.length < SHORTEST) return null;
  if (exchange.requires_passphrase && !passphrase) return null;
  return {
    exchange: exchange.slug,
    mode: modeOn(exchange, draft),
    api_key: apiKey,
    api_secret: apiSecret,
    passphrase: exchange.requires_passphrase ? passphrase : null,
  };
}
