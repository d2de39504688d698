/*
 * Describes how users' exchange keys are stored, checked and removed. Secrets travel one way: a
 * new key goes out whole, and what comes back names it by exchange, mode and slot, with the tail
 * of the key to recognize it by. Storing, testing and asking for permissions are separate calls,
 * and a refused key comes back as an ordinary answer with a verdict.
 */
import type { AccountMode, IsoTime, KeyMode, KeySlot } from './units';

/** A stored exchange key, without its secrets. */
export interface ExchangeCredential {
  readonly exchange: string;
  readonly mode: KeyMode;
  /**
   * Part of a key's identity: deleting one takes exchange and mode in the path and this slot in
   * the query.
   */
  readonly slot_type: KeySlot;
  readonly api_key_tail: string;
  readonly has_passphrase: boolean;
  readonly last_known_status: string | null;
  readonly last_used_at: IsoTime | null;
  readonly account_mode: AccountMode;
}

export interface NewCredential {
  readonly exchange: string;
  readonly mode: KeyMode;
  readonly api_key: string;
  readonly api_secret: string;
  /**
   * Null for an exchange without passphrases; `requires_passphrase` in `ConnectableExchange` tells
   * which ones need it.
   */
  readonly passphrase: string | null;
  readonly slot_type?: KeySlot;
}

export interface CredentialVerdict {
  /** The key was stored only if this is "ok". */
  readonly verdict: 'ok' | 'env_mismatch' | 'invalid';
  readonly message: string;
  /**
   * The mode found for the key, which need not be the one that was sent; null if none was found.
   */
  readonly detected_mode: KeyMode | null;
}

/** Permissions of a stored key, as the exchange reports them. */
export interface KeyPermissions {
  readonly read: boolean;
  readonly trade: boolean;
  readonly withdraw: boolean;
  /**
   * When true, false in `withdraw` doesn't prove that withdrawals are blocked; `expiry_unknown`
   * qualifies the expiry fields likewise.
   */
  readonly withdraw_unknown: boolean;
  readonly expiry_permanent: boolean;
  readonly expiry_unknown: boolean;
  readonly expires_in_days: number | null;
  readonly expires_at: IsoTime | null;
}

export interface KeyTestResult {
  readonly ok: boolean;
  readonly exchange: string;
  readonly mode: KeyMode;
  readonly latency_ms: number | null;
  readonly message: string;
}

/** An exchange for which users can store keys. */
export interface ConnectableExchange {
  readonly slug: string;
  readonly display_name: string;
  readonly icon: string;
  /**
   * May be missing, and a plain truth test then takes it as false.
   */
  readonly requires_passphrase?: boolean;
  readonly modes?: readonly KeyMode[];
}

export interface ExchangeHealthItem {
  readonly exchange: string;
  readonly source: string;
  readonly status: string;
  readonly latency_ms: number | null;
  readonly users_ready: number | null;
  readonly total_users: number | null;
  readonly reliability_7d: number | null;
  readonly error_class: string | null;
  readonly error_msg: string | null;
}

export interface ExchangeHealthReport {
  readonly items: readonly ExchangeHealthItem[];
  readonly last_run: IsoTime | null;
  readonly stale: boolean;
}

type KeyName = Pick<ExchangeCredential, 'exchange' | 'mode'>;

export interface ExchangeKeyOperations {
  'GET /profile/api-credentials': { answer: { readonly items: readonly ExchangeCredential[] } };
  'POST /profile/api-credentials': { answer: CredentialVerdict; body: NewCredential };
  'PATCH /profile/api-credentials/{exchange}/account-mode': {
    answer: { readonly affected_bots: readonly { readonly creds_slot: string | null }[] };
    body: { readonly account_mode: AccountMode };
  };
  'DELETE /profile/api-credentials/{exchange}/{mode}': {
    answer: { readonly deleted: boolean };
    query: { readonly slot_type: KeySlot };
  };
  'POST /api-keys/test': { answer: KeyTestResult; body: KeyName };
  'GET /api-keys/permissions/{exchange}/{mode}': { answer: KeyPermissions };
  'GET /exchanges/list': {
    answer: { readonly exchanges: readonly ConnectableExchange[] };
    query: { readonly implemented_only?: true };
  };
  'GET /admin/exchange-health': { answer: ExchangeHealthReport };
}
