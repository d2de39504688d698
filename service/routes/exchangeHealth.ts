/*
 * Builds a health table for administrators, with two rows for each exchange: one for public prices
 * and one for the users' keys. Latencies are drawn from a seeded generator, and the state of the
 * keys is counted from stored credentials. One time, cut to the minute, feeds the draws, the
 * expiry checks and `last_run`.
 */
import type { ExchangeHealthItem } from '#records/exchangeKeys';
import type { UnixMs } from '#records/units';
import { type Routes, refuse } from '#service/http';
import type { Access } from '#service/people/createAccess';
import type { People } from '#service/people/createPeople';
import { isRejected } from '#service/people/exchangeKeys';
import { EXCHANGES } from '#service/prices/exchanges';
import { randomFrom, seedOf } from '#service/prices/random';

const PROBE_MS = 60_000;

/** Health of an exchange, for its public prices and for the keys of users. */
function healthOf(people: People, exchange: string, probedAt: UnixMs): readonly ExchangeHealthItem[] {
  // The draw depends on exchange, source and minute alone. A draw of 0.5 gives 40 + 45 = 85 ms.
  const latency = (source: string) => Math.round(40 + 90 * randomFrom(seedOf(`${exchange} ${source}`), probedAt)());
  const nothing = { users_ready: null, total_users: null, reliability_7d: 100, error_class: null, error_msg: null };
  // `find` takes at most one key per person, so the totals count users, not keys. The empty array
  // makes `flatMap` drop people without a key here.
  const keys = people.all().flatMap(({ credentials }) => credentials.find((key) => key.exchange === exchange) ?? []);
  const ready = keys.filter((key) => !isRejected(key, probedAt)).length;
  // The test for no keys comes first, since 0 < 0 is false and would end in `ok`. With 3 of 4 keys
  // ready the status is `degraded`.
  const status = keys.length === 0 ? 'creds_not_set' : ready < keys.length ? 'degraded' : 'ok';
  return [
    { ...nothing, exchange, source: 'PUBLIC', status: 'ok', latency_ms: latency('PUBLIC') },
    {
      ...nothing,
      exchange,
      source: 'USER_KEYS',
      status,
      latency_ms: keys.length > 0 ? latency('USER_KEYS') : null,
      users_ready: ready,
      total_users: keys.length,
      ...(status === 'degraded' && {
        error_class: 'KeyExpired',
        error_msg: `${keys.length - ready} keys have expired`,
      }),
    },
  ];
}

/** For administrators alone. */
export const exchangeHealthRoutes = ({ people, now }: Access): Routes => ({
  'GET /admin/exchange-health': ({ caller }) => {
    if (people.get(caller.id).profile.role !== 'admin')
      throw refuse(403, 'ADMIN_ONLY', { id: 'Hanya untuk administrator.', en: 'For administrators only.' });
    // Rounds down to a full minute: 125,000 becomes 120,000.
    const probedAt = now() - (now() % PROBE_MS);
    return {
      items: EXCHANGES.flatMap(({ id }) => healthOf(people, id, probedAt)),
      last_run: new Date(probedAt).toISOString(),
      stale: false,
    };
  },
});
