import type { ConnectableExchange, ExchangeCredential, KeyPermissions, NewCredential } from '#records/exchangeKeys';
import type { KeyMode, UnixMs } from '#records/units';
import { EXCHANGES } from '#service/prices/exchanges';
import type { StoredKey } from './people';

const DAY_MS = 24 * 60 * 60 * 1000;
/** Exchanges end keys that aren't bound to an address after some months. */
const KEY_DAYS = 90;
const SHORTEST_KEY = 8;
const TAIL = 4;

const ICONS = ['🟡', '🔶', '⚫', '🔷'];
const WITH_PASSPHRASE = ['okx', 'bitget'];

export const CONNECTABLE: readonly ConnectableExchange[] = EXCHANGES.map(({ id, name, modes }, index) => ({
  slug: id,
  display_name: name,
  icon: ICONS[index] ?? '◎',
  requires_passphrase: WITH_PASSPHRASE.includes(id),
  modes,
}));

/** The world that a typed key belongs to. No exchange is asked, so the key itself says what becomes of it. */
export function modeOfKey(key: string): KeyMode | null {
  if (key.length < SHORTEST_KEY || key.startsWith('bad-')) return null;
  if (key.startsWith('demo-')) return 'demo';
  return key.startsWith('testnet-') ? 'testnet' : 'live';
}

/** What is kept of a key that was typed: the secrets are not. */
export const keyToStore = (typed: NewCredential, accountMode: StoredKey['account_mode'], now: UnixMs): StoredKey => ({
  exchange: typed.exchange,
  mode: typed.mode,
  slot_type: typed.slot_type ?? 'single_or_manual',
  api_key_tail: typed.api_key.slice(-TAIL),
  has_passphrase: Boolean(typed.passphrase),
  account_mode: accountMode,
  mayWithdraw: typed.api_key.startsWith('unknown-') ? null : typed.api_key.startsWith('withdraw-'),
  expiresAt: new Date(now + KEY_DAYS * DAY_MS).toISOString(),
});

export const isRejected = ({ expiresAt }: StoredKey, now: UnixMs): boolean =>
  expiresAt !== null && Date.parse(expiresAt) <= now;

/** A key as its owner sees it. The service uses it all the time, to follow the account. */
export function shownKey(key: StoredKey, now: UnixMs): ExchangeCredential {
  const { mayWithdraw: _, expiresAt, ...shown } = key;
  const isOver = isRejected(key, now);
  return {
    ...shown,
    last_known_status: isOver ? 'invalid' : 'ok',
    last_used_at: isOver ? expiresAt : new Date(now).toISOString(),
  };
}

export const permissionsOf = ({ mayWithdraw, expiresAt }: StoredKey, now: UnixMs): KeyPermissions => ({
  read: true,
  trade: true,
  withdraw: mayWithdraw ?? false,
  withdraw_unknown: mayWithdraw === null,
  expiry_permanent: expiresAt === null,
  expiry_unknown: false,
  expires_in_days: expiresAt === null ? null : Math.ceil((Date.parse(expiresAt) - now) / DAY_MS),
  expires_at: expiresAt,
});
