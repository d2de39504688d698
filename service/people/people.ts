import type { ExchangeCredential } from '#records/exchangeKeys';
import type { Avatar, Preferences, Profile } from '#records/profile';
import type { PayoutDestination } from '#records/referral';
import type { RiskOverrides } from '#records/risk';
import type { IsoTime, UnixMs } from '#records/units';
import type { WebhookToken } from '#records/webhooks';

/** An exchange key without its secrets, with its permissions and expiry. */
export interface StoredKey extends Omit<ExchangeCredential, 'last_known_status' | 'last_used_at'> {
  /** Null if the exchange doesn't report it. */
  readonly mayWithdraw: boolean | null;
  /** Null if it never expires. */
  readonly expiresAt: IsoTime | null;
}

export interface WatchedPair {
  readonly exchange: string;
  readonly symbol: string;
  /** Null for pairs that were in the list from the start. */
  readonly since: IsoTime | null;
}

export interface TelegramAccount {
  readonly id: string;
  readonly username: string;
}

/** A webhook token. Only its hash is stored, so that nobody who reads it here can use it. */
export interface StoredToken {
  readonly hash: string;
  readonly shown: WebhookToken;
  /** Hashes of the latest messages that were carried out. */
  readonly done: readonly string[];
}

export interface StoredPayout {
  readonly id: string;
  readonly amount: number;
  readonly requestedAt: UnixMs;
}

/** A user with their sign-in, profile, settings and keys. */
export interface Person {
  readonly password: string;
  /** Secret shared with the user's authenticator app. Null without a second factor. */
  readonly totpKey: string | null;
  /** Each replaces a code of the authenticator app once. */
  readonly recoveryCodes: readonly string[];
  readonly profile: Profile;
  readonly preferences: Preferences;
  readonly credentials: readonly StoredKey[];
  readonly risk: RiskOverrides;
  /** Null until the user changes the list that the service proposes. */
  readonly watchlist: readonly WatchedPair[] | null;
  readonly avatar: Avatar;
  readonly telegram: TelegramAccount | null;
  /** Id of the user whose referral code they used. */
  readonly referredBy: string | null;
  readonly onboardingStep: number;
  readonly deletionRequestedAt: IsoTime | null;
  /** Cards of the dashboard's slider that the user has dismissed. */
  readonly dismissedCards: readonly string[];
  readonly payoutDestination: PayoutDestination;
  /** Newest first. */
  readonly payouts: readonly StoredPayout[];
  readonly webhookTokens: readonly StoredToken[];
}

export const NO_AVATAR: Avatar = { version: null, data_url: null, size_bytes: null };

/** A user right after registration. */
export const newPerson = (id: string, email: string, password: string): Person => ({
  password,
  totpKey: null,
  recoveryCodes: [],
  profile: {
    id,
    email,
    email_verified: false,
    totp_enabled: false,
    role: 'user',
    account_mode: 'shared',
    onboarding_finished: false,
    preferred_exchange: null,
  },
  preferences: { language: 'id', timezone: 'Asia/Jakarta (WIB, UTC+7)', theme: 'system' },
  credentials: [],
  risk: {},
  watchlist: null,
  avatar: NO_AVATAR,
  telegram: null,
  referredBy: null,
  onboardingStep: 0,
  deletionRequestedAt: null,
  dismissedCards: [],
  payoutDestination: { jenis: null, detail: null, cooling_until: null },
  payouts: [],
  webhookTokens: [],
});

const BYBIT_KEY: StoredKey = {
  exchange: 'bybit',
  mode: 'live',
  slot_type: 'single_or_manual',
  api_key_tail: 'x7Kq',
  has_passphrase: false,
  account_mode: 'shared',
  mayWithdraw: false,
  expiresAt: null,
};

/** Bots have an API key of their own on Binance. */
const BINANCE_KEYS: readonly StoredKey[] = [
  { ...BYBIT_KEY, exchange: 'binance', account_mode: 'split', api_key_tail: 'p2Vd' },
  { ...BYBIT_KEY, exchange: 'binance', account_mode: 'split', slot_type: 'bot', api_key_tail: 'm9Tz' },
];

/** One of the users that exist at the start, for trying the client. */
function readyMade(id: string, changes: Partial<Person> = {}, profile: Partial<Profile> = {}): Person {
  const person = { ...newPerson(id, `${id}@corvane.test`, 'corvane-demo'), ...changes };
  return { ...person, profile: { ...person.profile, email_verified: true, ...profile } };
}

const SETTLED = { onboarding_finished: true, preferred_exchange: 'bybit' };

const watched = (symbol: string): WatchedPair => ({ exchange: 'bybit', symbol, since: null });

export const PEOPLE: readonly Person[] = [
  readyMade(
    'trader',
    {
      credentials: [BYBIT_KEY, ...BINANCE_KEYS],
      risk: { risk_pct_per_trade: '2', default_leverage: 10, safety_max_leverage: 50 },
      watchlist: ['BTCUSDT', 'ETHUSDT', 'SOLUSDT', 'XRPUSDT', 'LINKUSDT', 'SUIUSDT', 'AVAXUSDT'].map(watched),
      telegram: { id: '7000000001', username: 'corvane_trader' },
      dismissedCards: ['practice'],
    },
    SETTLED,
  ),
  readyMade('new', {}, { onboarding_finished: true }),
  readyMade('fresh'),
  readyMade(
    'secure',
    {
      credentials: [BYBIT_KEY],
      referredBy: 'trader',
      totpKey: 'CORVANEDEMOKEY234567CORVANEDEMOK',
      telegram: { id: '7000000002', username: 'corvane_secure' },
    },
    { ...SETTLED, totp_enabled: true },
  ),
  readyMade('admin', { credentials: [BYBIT_KEY] }, { ...SETTLED, role: 'admin' }),
];
