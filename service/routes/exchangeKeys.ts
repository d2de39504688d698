/*
 * Keeps the exchange API keys of each user: lists, adds, removes and checks them, and sets their
 * account mode. The keys are an array on the person's record, and every write builds a new array
 * and hands it to `people.change`. Adding and deleting first require a fresh session. A key that
 * does not fit its exchange or mode gets a verdict in a normal reply, whereas an unknown exchange
 * or a key that cannot be found is thrown as an error.
 */
import { type Routes, refuse } from '#service/http';
import { invalidField } from '#service/invalidValue';
import type { Access } from '#service/people/createAccess';
import { CONNECTABLE, isRejected, keyToStore, modeOfKey, permissionsOf, shownKey } from '#service/people/exchangeKeys';
import type { StoredKey } from '#service/people/people';
import { readChoice, readText } from '#service/readText';
import { boundBots } from '#service/world/bots/boundBots';
import type { World } from '#service/world/createWorld';
import { keyNotice } from '#service/world/notices/keyNotice';

const MODES = ['live', 'demo', 'testnet'] as const;
const SLOTS = ['single_or_manual', 'bot'] as const;

/**
 * Names a key in a request body or path. The slot is not part of it, so two keys can match one
 * name.
 */
interface KeyName {
  readonly exchange: string;
  readonly mode: string;
}

export function exchangeKeyRoutes({ people, sessions, now }: Access, world: World): Routes {
  // Finds the key that a request names, or throws a 404, so callers can use the result without a
  // check. A key whose `mayWithdraw` is unknown counts as not barred, since only `false` bars it.
  function storedKey(user: string, { exchange, mode }: KeyName): StoredKey {
    const keys = people.get(user).credentials.filter((each) => each.exchange === exchange && each.mode === mode);
    // Of two keys, one that is not barred from withdrawals comes first, because it needs attention.
    const key = keys.find(({ mayWithdraw }) => mayWithdraw !== false) ?? keys[0];
    if (!key)
      throw refuse(404, 'CREDENTIAL_NOT_FOUND', {
        id: `Tidak ada API key ${exchange} ${mode}.`,
        en: `There is no ${exchange} ${mode} API key.`,
      });
    return key;
  }

  return {
    'GET /exchanges/list': () => ({ exchanges: CONNECTABLE }),

    'GET /profile/api-credentials': ({ caller }) => ({
      items: people.get(caller.id).credentials.map((key) => shownKey(key, now())),
    }),

    'POST /profile/api-credentials': ({ caller, body, say }) => {
      sessions.requireFresh(caller);
      const exchange = CONNECTABLE.find(({ slug }) => slug === body.exchange);
      if (!exchange) throw invalidField('exchange', 'No such exchange');
      const mode = readChoice('mode', body.mode, MODES);
      // A missing slot means `single_or_manual`, the same default as when deleting, so a key added
      // without a slot can be deleted without one.
      const slot_type = readChoice('slot_type', body.slot_type ?? 'single_or_manual', SLOTS);
      // The result is dropped: this call and the next matter only for the error they throw. The
      // values themselves reach `keyToStore` through `body`.
      readText('api_secret', body.api_secret);
      if (exchange.requires_passphrase) readText('passphrase', body.passphrase);

      const name = exchange.display_name;
      const detected_mode = modeOfKey(readText('api_key', body.api_key));
      // An exchange that lists no modes refuses every key here, because `includes` is then never
      // reached and the result is undefined.
      if (!detected_mode || !exchange.modes?.includes(detected_mode))
        return {
          verdict: 'invalid',
          message: say({ id: `${name} menolak API key ini.`, en: `${name} refuses this API key.` }),
          detected_mode: null,
        };
      // A key recognised as `demo` when `live` was chosen ends here, before anything is stored,
      // and the reply names the mode found.
      if (detected_mode !== mode)
        return {
          verdict: 'env_mismatch',
          message: say({
            id: `API key ini milik mode ${detected_mode}.`,
            en: `This API key belongs to ${detected_mode} mode.`,
          }),
          detected_mode,
        };

      const { credentials, profile } = people.get(caller.id);
      const ofExchange = credentials.filter((key) => key.exchange === exchange.slug);
      // A new key takes the account mode of a key already held for this exchange, so that they
      // agree; the profile decides only for the first one.
      const accountMode = ofExchange[0]?.account_mode ?? profile.account_mode;
      // The checked `mode` and `slot_type` stand after the spread, so they win over the raw body
      // and fill in a slot it left out.
      const key = keyToStore({ ...body, mode, slot_type }, accountMode, now());
      // The match leaves out the mode: a demo key put in the `bot` slot replaces a live key of
      // that exchange in the same slot, while the other slot is untouched. The preferred exchange
      // is set only if there was none.
      people.change(caller.id, {
        // A slot holds one key, so the new one replaces the old.
        credentials: [
          ...credentials.filter((each) => each.exchange !== key.exchange || each.slot_type !== slot_type),
          key,
        ],
        profile: { ...profile, preferred_exchange: profile.preferred_exchange ?? key.exchange },
      });
      world.of(caller.id).inbox.add(keyNotice(name));
      const message = say({ id: `API key ${name} ${mode} tersimpan.`, en: `The ${name} ${mode} API key is stored.` });
      return { verdict: 'ok', message, detected_mode };
    },

    'PATCH /profile/api-credentials/{exchange}/account-mode': ({ caller, path, body }) => {
      const account_mode = readChoice('account_mode', body.account_mode, ['shared', 'split']);
      // Every key of the exchange gets the new account mode, whatever its mode or slot; other keys
      // pass unchanged.
      const credentials = people
        .get(caller.id)
        .credentials.map((key) => (key.exchange === path.exchange ? { ...key, account_mode } : key));
      const affected_bots = boundBots(world.of(caller.id).account, path.exchange, account_mode);
      people.change(caller.id, { credentials });
      return { affected_bots };
    },

    'DELETE /profile/api-credentials/{exchange}/{mode}': ({ caller, path, query }) => {
      sessions.requireFresh(caller);
      const { credentials } = people.get(caller.id);
      const { slot_type = 'single_or_manual' } = query;
      // A key goes only if exchange, mode and slot all match, so one difference is enough to keep
      // it.
      const kept = credentials.filter(
        (key) => key.exchange !== path.exchange || key.mode !== path.mode || key.slot_type !== slot_type,
      );
      people.change(caller.id, { credentials: kept });
      // A shorter list shows that a key was removed. When nothing matched, the reply is `false`
      // and not an error.
      return { deleted: kept.length < credentials.length };
    },

    'POST /api-keys/test': ({ caller, body, say }) => {
      const key = storedKey(caller.id, body);
      // The answer comes from the stored key and the clock; no exchange is called, hence the null
      // latency below.
      const ok = !isRejected(key, now());
      const message = ok
        ? ''
        : say({
            id: 'Exchange menolak API key ini: sudah kedaluwarsa.',
            en: 'The exchange refuses this API key: it has expired.',
          });
      return { ok, exchange: key.exchange, mode: key.mode, latency_ms: null, message };
    },

    'GET /api-keys/permissions/{exchange}/{mode}': ({ caller, path }) =>
      permissionsOf(storedKey(caller.id, path), now()),
  };
}
