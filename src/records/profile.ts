import type { Unread } from './operation';
import type { AccountMode, IsoTime } from './units';

export interface Profile {
  readonly id: string;
  readonly email: string;
  readonly email_verified: boolean;
  readonly totp_enabled: boolean;
  readonly role: string;
  readonly account_mode: AccountMode;
  readonly onboarding_finished?: boolean;
  readonly preferred_exchange: string | null;
  /** Last backup and restore of the watchlist, as long as a notice should be shown. */
  readonly cadangan_watchlist?: WatchlistBackup | null;
}

export interface WatchlistBackup {
  readonly tenggat_banner_jam?: number;
  readonly jumlah: number;
  readonly pada: IsoTime | null;
  readonly dipulihkan_jumlah: number;
  readonly dipulihkan_pada: IsoTime | null;
}

export type Language = 'id' | 'en';

export interface Preferences {
  readonly language: Language;
  /** Text of the chosen option. Its first word is the zone's IANA name. */
  readonly timezone: string;
  readonly theme: 'light' | 'dark' | 'system';
}

/** One step of the account's setup. */
export interface ReadinessItem {
  readonly id: string;
  readonly label: string;
  readonly status: 'done' | 'todo' | 'unknown';
  readonly reason: string | null;
  readonly hint: string | null;
}

export interface Readiness {
  readonly items: readonly ReadinessItem[];
  readonly all_ready: boolean;
  readonly total: number;
}

/** All three are null when the user has no avatar. */
export interface Avatar {
  readonly version: string | null;
  readonly data_url: string | null;
  readonly size_bytes: number | null;
}

export interface AccountDeletionStatus {
  readonly requested_at: IsoTime | null;
  /** Reasons why the account can't be deleted yet: a code, and a text for the user. */
  readonly penghalang: readonly { readonly jenis: string; readonly keterangan: string }[];
}

export interface OnboardingState {
  readonly finished: boolean;
  /** Current step, 0 to 4. */
  readonly step: number;
}

export interface ProfileOperations {
  'GET /profile': { answer: Profile };
  'PATCH /profile': { answer: Profile; body: Partial<Pick<Profile, 'preferred_exchange'>> };
  'GET /profile/preferences': { answer: Preferences };
  'PATCH /profile/preferences': { answer: Preferences; body: Partial<Preferences> };
  'GET /profile/readiness': { answer: Readiness };
  'GET /profile/avatar': { answer: Avatar };
  'POST /profile/avatar': { answer: Avatar; form: { readonly file: File } };
  'DELETE /profile/avatar': { answer: Unread };
  'GET /profile/account/deletion': { answer: AccountDeletionStatus };
  /** Refused with the plain code DELETION_BLOCKED instead of an `ErrorEnvelope`. */
  'POST /profile/account/deletion': { answer: Unread };
  'DELETE /profile/account/deletion': { answer: Unread };
  'GET /onboarding/state': { answer: OnboardingState };
  'PATCH /onboarding/step': {
    answer: Unread;
    body: { readonly step: number; readonly completed_step: string };
  };
  'POST /onboarding/complete': { answer: Unread };
  'POST /onboarding/skip': { answer: Unread };
}
