import { DAY_MS } from '#base/durations';
import type { ConnectableExchange, ExchangeCredential, KeyPermissions, NewCredential } from '#records/exchangeKeys';
import type { KeyMode, UnixMs } from '#records/units';
import { EXCHANGES } from '#service/prices/exchanges';
import type { StoredKey } from './people';

/** Days until a key expires. Exchanges do that to keys that are not bound to an IP address. */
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

/** Mode of a typed key; null if it is rejected. No exchange is asked: the beginning of the key decides. */
export function modeOfKey(key: string): KeyMode | null {
  if (key.length < SHORTEST_KEY || key.startsWith('bad-')) return null;
  if (key.startsWith('demo-')) return 'demo';
  return key.startsWith('testnet-') ? 'testnet' : 'live';
}

/** Record to store for a typed key. The secrets are left out. */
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

/**
 * A key as its owner sees it. A valid one was always just used, because the service follows the account all the time.
 */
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
