/*
 * Accepts messages from other programs without a sign-in and turns them into a bot purchase, a
 * waiting zone or a waiting signal. The token in the body determines the user; its use is noted
 * before `carryOut` acts. A message with an id is remembered by its hash after it succeeded, and a
 * repetition is answered without trading again.
 */
import { at } from '#base/jsonText';
import type { TradeSide } from '#records/units';
import type { Doors } from '#service/createApi';
import { refuse } from '#service/http';
import type { Access } from '#service/people/createAccess';
import type { StoredToken } from '#service/people/people';
import { findTokenOwner, hashOf } from '#service/people/webhookTokens';
import { readAmount } from '#service/readAmount';
import { readList } from '#service/readList';
import { readChoice, readText } from '#service/readText';
import type { World } from '#service/world/createWorld';
import { readTimeframe } from '#service/world/watching/Pending';

export const WEBHOOK_PATH = '/webhook/incoming';

const ACTIONS = ['buy', 'sell', 'dca_buy'] as const;
const SIDES: { readonly [Action in 'buy' | 'sell']: TradeSide } = { buy: 'BUY', sell: 'SELL' };
const MOST_REMEMBERED = 100;

/** Carries out messages of other programs. The token in a message tells which user it belongs to. */
export function webhookDoor({ people, now }: Access, world: World): Doors {
  // The message is unchecked, so each value passes through a reader before it is used. A reader
  // that throws does so before the zone or signal is created.
  function carryOut(user: string, message: unknown): void {
    const value = (name: string) => at(message, name);
    const price = (name: string) => readAmount(name, value(name)).toNumber();
    const { account, pendings } = world.of(user);
    const action = readChoice('action', value('action'), ACTIONS);
    if (action === 'dca_buy') {
      // A purchase needs nothing but the bot, so it ends here, before symbol and prices would be
      // demanded.
      if (account.bots.buyNow(readText('bot_id', value('bot_id')))) return;
      throw refuse(409, 'BOT_BUY_REFUSED', { id: 'Bot ini tidak bisa membeli.', en: 'This bot cannot buy now.' });
    }

    const symbol = readText('symbol', value('symbol'));
    const { default_leverage, safety_max_leverage } = people.get(user).risk;
    // The user's limit caps the default: 20 with a limit of 5 gives 5. Without a default it is 10,
    // and without a limit infinity leaves the value as it is.
    const leverage = Math.min(default_leverage ?? 10, safety_max_leverage ?? Number.POSITIVE_INFINITY);
    const trade = { symbol, direction: SIDES[action], leverage };
    // Any other mode, or none, is treated as a signal.
    if (value('mode') === 'zone') {
      const band = { zone_low: price('zone_low'), zone_high: price('zone_high') };
      const plan = { wick_filter: false, tp_mode: 'fixed', rr: '1:2' } as const;
      pendings.installZone({ ...trade, ...band, ...plan, tf: readTimeframe(value('tf')) });
      return;
    }
    const tps = readList('tp', value('tp'), 3, (target) => readAmount('tp', target).toNumber());
    pendings.sendSignal({ ...trade, mode: 'pending', entry: price('entry'), sl: price('sl'), tps });
  }

  // Rewrites the one token with the same hash and keeps the others. `done` replaces the old list,
  // so callers pass it complete.
  function remember(user: string, used: StoredToken, done: readonly string[]): void {
    const shown = { ...used.shown, last_used_at: new Date(now()).toISOString() };
    const webhookTokens = people
      .get(user)
      .webhookTokens.map((each) => (each.hash === used.hash ? { ...each, shown, done } : each));
    people.change(user, { webhookTokens });
  }

  return {
    [`POST ${WEBHOOK_PATH}`]: ({ body }) => {
      const secret = at(body, 'secret');
      const owner = typeof secret === 'string' ? findTokenOwner(people, secret) : null;
      if (!owner)
        throw refuse(401, 'WEBHOOK_SECRET_INVALID', { id: 'Token ini tidak berlaku.', en: 'This token is not valid.' });
      const { user, stored } = owner;
      // Happens before the message is carried out, so the time of use is recorded for refused and
      // repeated messages too.
      remember(user, stored, stored.done);
      // A sender without an answer repeats the message. With an id the repetition is recognised and not traded again;
      // without one it can't be.
      const message = at(body, 'id') === undefined ? null : hashOf(JSON.stringify(body));
      // The hash covers the whole body, so the same id with another price is a new message. A
      // repetition gets status 200, because an error could make the sender try again.
      if (message !== null && stored.done.includes(message)) return { status: 200, body: { status: 'done_before' } };
      carryOut(user, body);
      // Reached only if `carryOut` did not throw, so a refused message can be sent again. The
      // newest hash goes first, and the 101st pushes out the oldest. No `await` separates check
      // and storing; with one, a repetition could slip in between.
      if (message !== null) remember(user, stored, [message, ...stored.done].slice(0, MOST_REMEMBERED));
      return { status: 200, body: { status: 'done' } };
    },
  };
}
