import type { AccountMode, IsoTime, KeyMode, KeySlot } from './units';

export interface Profile {
  readonly id: string;
  readonly email: string;
  readonly email_verified: boolean;
  readonly totp_enabled: boolean;
  readonly role: string;
  readonly account_mode: AccountMode;
  readonly onboarding_finished?: boolean;
  readonly preferred_exchange: string | null;
  /** The last saving and restoring of the watchlist, while it is worth a notice. */
  readonly cadangan_watchlist?: WatchlistBackup | null;
}

export interface WatchlistBackup {
  readonly tenggat_banner_jam?: number;
  readonly jumlah: number;
  readonly pada: IsoTime | null;
  readonly dipulihkan_jumlah: number;
  readonly dipulihkan_pada: IsoTime | null;
}

export interface Preferences {
  readonly language: 'id' | 'en';
  /** The chosen option's text; its first word is the IANA name of the zone. */
  readonly timezone: string;
  readonly theme: 'light' | 'dark' | 'system';
}

export interface ExchangeCredential {
  readonly exchange: string;
  readonly mode: KeyMode;
  readonly slot_type: KeySlot;
  readonly api_key_tail: string;
  readonly has_passphrase: boolean;
  readonly last_known_status: string | null;
  readonly last_used_at: IsoTime | null;
  readonly account_mode: AccountMode;
}

export interface ProfileOperations {
  'GET /profile': { answer: Profile };
  'PATCH /profile': { answer: Profile; body: Partial<Pick<Profile, 'preferred_exchange'>> };
  'GET /profile/preferences': { answer: Preferences };
  'PATCH /profile/preferences': { answer: Preferences; body: Partial<Preferences> };
  'GET /profile/api-credentials': { answer: { readonly items: readonly ExchangeCredential[] } };
}
