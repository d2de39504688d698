import type { ExchangeCredential } from '#records/exchangeKeys';
import type { Preferences, Profile } from '#records/profile';

/** A user of the service, with all that it keeps of them. */
export interface Person {
  readonly password: string;
  /** Shared with the user's authenticator app. */
  readonly totpKey: string | null;
  readonly profile: Profile;
  readonly preferences: Preferences;
  readonly credentials: readonly ExchangeCredential[];
}

/** The users that are there at start, to try the client with. They exist nowhere else. */
const PASSWORD = 'corvane-demo';

const BYBIT_KEY: ExchangeCredential = {
  exchange: 'bybit',
  mode: 'live',
  slot_type: 'single_or_manual',
  api_key_tail: 'x7Kq',
  has_passphrase: false,
  last_known_status: 'ok',
  last_used_at: null,
  account_mode: 'shared',
};

function person(
  id: string,
  differences: { readonly profile?: Partial<Profile> } & Partial<Pick<Person, 'totpKey' | 'credentials'>> = {},
): Person {
  const { totpKey = null, credentials = [BYBIT_KEY], profile } = differences;
  return {
    password: PASSWORD,
    totpKey,
    credentials,
    preferences: { language: 'id', timezone: 'Asia/Jakarta (WIB, UTC+7)', theme: 'system' },
    profile: {
      id,
      email: `${id}@corvane.test`,
      email_verified: true,
      totp_enabled: totpKey !== null,
      role: 'user',
      account_mode: 'shared',
      onboarding_finished: true,
      preferred_exchange: 'bybit',
      ...profile,
    },
  };
}

export const PEOPLE: readonly Person[] = [
  person('trader'),
  person('new', { credentials: [], profile: { onboarding_finished: false, preferred_exchange: null } }),
  person('secure', { totpKey: 'CORVANEDEMOKEY234567CORVANEDEMOK' }),
  person('admin', { profile: { role: 'admin' } }),
];
