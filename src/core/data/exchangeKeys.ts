/*
 * Reads the user's stored exchange keys with their permissions, and saves, tests, switches and
 * deletes them. Each of the four mutations invalidates `['credentials']`, the cached list from
 * which `keyMode` tells whether real money is used. Saving and testing can fail within a
 * successful answer, so their toasts go by `verdict` and `ok`, and such an answer invalidates
 * nothing. A new key's secrets are blanked out inside the request, before its answer or error
 * reaches a toast or dialog.
 */
import {
  addApiCredential,
  deleteApiCredential,
  getApiKeyPermissions,
  getExchangeHealth,
  getExchangeList,
  listApiCredentials,
  setCredentialAccountMode,
  testApiKey,
} from '#core/api/exchangeKeys';
import { isApiError } from '#core/http/apiError';
import { wordsOf } from '#core/http/wordsOf';
import { areDifferent } from '#core/query/areDifferent';
import { defineMutation } from '#core/query/defineMutation';
import { defineQuery } from '#core/query/defineQuery';
import { tellDialog } from '#core/query/useRefusal';
import { toast } from '#core/stores/toastStore';
import { translate } from '#i18n/catalogue';
import type { CredentialVerdict, KeyTestResult, NewCredential } from '#records/exchangeKeys';
import type { AccountMode, KeyMode, KeySlot } from '#records/units';

export const exchangeListQuery = (implementedOnly = false) =>
  defineQuery({
    key: ['exchanges', 'list', implementedOnly],
    fetch: (token) => getExchangeList(token, implementedOnly),
    staleTime: 5 * 60_000,
  });

/**
 * `keyMode` and `sharesKey` look this answer up in the cache by its key and don't fetch it
 * themselves. Until it has loaded, they say LIVE and false.
 */
export const credentialsQuery = () =>
  defineQuery({
    key: ['credentials'],
    fetch: listApiCredentials,
    staleTime: 60_000,
    // Another device may have stored a key, with which orders trade real money from then on.
    refetchOnWindowFocus: 'always',
  });

interface StoredKey {
  readonly exchange: string;
  readonly mode: KeyMode;
}

/**
 * There is nothing to fetch until both exchange and mode are known. `on` is not part of the key,
 * so an answer fetched earlier stays under the same key when it is turned off.
 */
export const keyPermissionsQuery = (exchange?: string, mode?: KeyMode, on = true) =>
  defineQuery({
    key: ['credentials', 'permissions', exchange, mode],
    fetch: exchange && mode && on ? (token) => getApiKeyPermissions(token, exchange, mode) : null,
    staleTime: 5 * 60_000,
  });
/** For `useServiceQueries`: one result for each key, in order. */
export const keyPermissionsQueries = (keys: readonly StoredKey[]) =>
  keys.map(({ exchange, mode }) => keyPermissionsQuery(exchange, mode));

/** Shorter secrets would also be found within ordinary words. */
const SHORTEST_SECRET = 4;

/** Hides the key's secrets in an answer, since a refusal may repeat what was sent. */
function withoutSecrets<Said>(said: Said, { api_secret, passphrase }: NewCredential): Said {
  // A missing passphrase has length 0 and drops out here. It must, since `replaceAll` with an
  // empty text would put dots between all characters.
  const secrets = [api_secret, passphrase ?? ''].filter(({ length }) => length >= SHORTEST_SECRET);
  // The reviver visits values at any depth, so a secret inside a nested detail is found too. The
  // result is a copy: with the secret `abcd`, "key abcd refused" becomes "key ••• refused".
  // Property names stay as they are.
  return JSON.parse(JSON.stringify(said), (_, value) =>
    typeof value === 'string' ? secrets.reduce((text, secret) => text.replaceAll(secret, '•••'), value) : value,
  );
}

/** Subject of `saveCredentialMutation`, for dialogs that show its refusal themselves. */
export const NEW_KEY = 'new exchange key';

/** Reports how the service has tested the new key, in the service's words. An open dialog shows a refusal itself. */
function reportVerdict({ verdict, message }: CredentialVerdict): void {
  // A verdict such as `env_mismatch` comes with a successful request, so it has to be turned into
  // an error here. The toast appears only if no open dialog has taken the refusal.
  if (verdict === 'ok')
    toast.success(wordsOf(message) ?? translate('aksiBersama.credentialTersimpan'), { event: 'apikey' });
  else if (!tellDialog(NEW_KEY, null)) toast.error(wordsOf(message) ?? translate('aksiBersama.gagalSimpanCredential'));
}

export const saveCredentialMutation = defineMutation({
  // Saves share one subject, whatever their exchange. The parameter is there only for its type,
  // from which the mutation knows its input.
  oneAtATime: (_: NewCredential) => NEW_KEY,
  wantsElse: areDifferent,
  async request(token, key) {
    try {
      // An absent message becomes empty text, because `JSON.stringify` gives undefined for
      // undefined, which `JSON.parse` can't read. `reportVerdict` then uses its own words.
      const answer = await addApiCredential(token, key);
      return { ...answer, message: withoutSecrets(answer.message ?? '', key) };
    } catch (error) {
      // The status and other fields of the error are kept, so that callers can still tell its
      // kind.
      throw isApiError(error) ? { ...error, detail: withoutSecrets(error.detail, key) } : error;
    }
  },
  isSecret: true,
  succeeded: reportVerdict,
  invalidates: [['credentials'], ['profile'], ['markets'], ['strategies']],
  // After a refused key the lists are still right and need not be read again.
  changedNothing: ({ verdict }) => verdict !== 'ok',
  reauth: 'aksiBersama.reauthSimpanApiCredential',
  failure: 'aksiBersama.gagalSimpanCredential',
});

interface ModeOfExchange {
  readonly exchange: string;
  readonly mode: AccountMode;
}

/**
 * Switches between one key for everything on an exchange and a second one for its bots. The answer names the affected
 * bots.
 */
export const switchAccountModeMutation = defineMutation({
  oneAtATime: ({ exchange }: ModeOfExchange) => exchange,
  // A second switch on the same exchange counts as another wish only if its mode differs: `split`
  // after `shared` does, `split` twice doesn't.
  wantsElse: (first, second) => first.mode !== second.mode,
  request: (token, { exchange, mode }) => setCredentialAccountMode(token, exchange, mode),
  invalidates: [['credentials'], ['profile'], ['strategies', 'grid'], ['strategies', 'dca']],
  waits: true,
  reauth: 'aksiBersama.reauthModeAkun',
  failure: 'aksiGagal.ubahModeAkun',
});

/**
 * Without `slot_type`, the request goes out for the slot `single_or_manual`.
 */
interface KeyToDelete extends StoredKey {
  readonly slot_type?: KeySlot;
}

export const deleteCredentialMutation = defineMutation({
  // The slot belongs to the subject, as an exchange can have one key for the user and another for
  // the bots.
  oneAtATime: ({ exchange, mode, slot_type }: KeyToDelete) => [exchange, mode, slot_type],
  request: (token, { exchange, mode, slot_type }) => deleteApiCredential(token, exchange, mode, slot_type),
  // A key that was already gone is told as information, not as an error. The lists are outdated
  // then too, since they still showed it.
  succeeded({ deleted }, { exchange, mode }) {
    const names = { ex: exchange.toUpperCase(), mode };
    if (deleted) toast.success(translate('aksiBersama.credentialDihapus', names));
    else toast.info(translate('aksiBersama.credentialTidakAda', names));
  },
  invalidates: [['credentials'], ['strategies']],
  reauth: 'aksiBersama.reauthHapusApiCredential',
  failure: 'aksiBersama.gagalHapusCredential',
});

function reportTest({ ok, exchange, mode, latency_ms, message }: KeyTestResult): void {
  // A latency of 0 is a measured value and gives " (0ms)"; only null and undefined leave the text
  // out.
  const lat = latency_ms === null || latency_ms === undefined ? '' : ` (${latency_ms}ms)`;
  if (ok) toast.success(translate('aksiBersama.testApiKeyOk', { ex: exchange.toUpperCase(), mode, lat }));
  else toast.error(wordsOf(message) ?? translate('aksiBersama.testApiKeyGagal'));
}

export const testCredentialMutation = defineMutation({
  request: testApiKey,
  succeeded: reportTest,
  invalidates: [['credentials']],
  // A failed test keeps the cached list, while a successful one has it read again.
  changedNothing: ({ ok }) => !ok,
  failure: 'aksiBersama.gagalTestApiKey',
});

/** For administrators only. */
export const exchangeHealthQuery = () =>
  defineQuery({ key: ['admin', 'exchange-health'], fetch: getExchangeHealth, staleTime: 15_000, poll: 30_000 });
