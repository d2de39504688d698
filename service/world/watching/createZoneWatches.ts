/*
 * Keeps a user's price zones and records in the alert history when the price comes near, touches
 * or crosses one. `add` and `toggle` start a watch from the price at that moment, and `advance`
 * then goes through the prices since the last call. `armed_from` holds the side from which the
 * price comes and so decides which line is the far one. Records aren't changed in place: each step
 * makes a new one and swaps it into `watched`.
 */
import { findActiveZoneWatch } from '#engines/alerts/findActiveZoneWatch';
import type { NewZoneWatch, ZoneWatch, ZoneWatchEvents } from '#records/alerts';
import type { UnixSeconds } from '#records/units';
import { refuse } from '#service/http';
import { invalidField } from '#service/invalidValue';
import { isoTime } from '#service/isoTime';
import type { Band, Prices } from '#service/prices/createPrices';
import { exchangeNamed } from '#service/prices/exchanges';
import { entriesInto, entryPrice, type Seen, seenAt } from '#service/prices/nextEntry';
import { pairNamed } from '#service/prices/pairs';
import { readAmount } from '#service/readAmount';
import { readChoice } from '#service/readText';
import type { Words } from '#service/words';
import { decimalText } from '#service/world/decimalText';
import type { AlertHistory } from './createAlertHistory';
import { readExpiry } from './readExpiry';

type EventName = keyof ZoneWatchEvents;

interface Watched {
  readonly watch: ZoneWatch;
  /**
   * How far each event has followed the price. They are kept apart because `touch_far` gets its
   * price replaced when the side changes, which mustn't disturb the other two.
   */
  readonly seen: { readonly [Event in EventName]: Seen };
}

const SOURCES = ['manual', 'broadcast', 'detected', 'pending_zone'] as const;
const EVENTS = ['approach', 'touch_near', 'touch_far'] as const;
const MESSAGES: { readonly [Event in EventName]: Words } = {
  approach: { id: 'Harga mendekati zona', en: 'The price is near the zone' },
  touch_near: { id: 'Harga menyentuh zona', en: 'The price has touched the zone' },
  touch_far: { id: 'Harga menembus zona', en: 'The price has crossed the zone' },
};
/** Distance at which a price counts as approaching, in percent. */
const BUFFER = 0.5;

/** A user's watches on price zones. */
export function createZoneWatches(prices: Prices, history: AlertHistory, newId: (at: UnixSeconds) => string) {
  let watched: readonly Watched[] = [];

  function known(id: string): Watched {
    const found = watched.find(({ watch }) => watch.id === id);
    if (!found)
      throw refuse(404, 'ZONE_WATCH_NOT_FOUND', {
        id: 'Pantauan zona tidak ditemukan.',
        en: 'There is no such zone watch.',
      });
    return found;
  }

  // Starts a watch afresh, with the same time and price for its three events. A price exactly on a
  // line counts as outside: for a zone of 100 to 110, 100 gives 'below', 110 gives 'above' and 105
  // gives 'inside'.
  function seenFrom(watch: Omit<ZoneWatch, 'armed_from'>, at: UnixSeconds): Watched {
    const seen = seenAt(prices, pairNamed(watch.pair, watch.exchange), at);
    const price = Number(seen.price);
    const armed_from =
      price <= Number(watch.zone_low) ? 'below' : price >= Number(watch.zone_high) ? 'above' : 'inside';
    return { watch: { ...watch, armed_from }, seen: { approach: seen, touch_near: seen, touch_far: seen } };
  }

  // Follows one watch up to `now`, or to its expiry if that comes first. Each pass of the loop
  // ends at the next change of side, so `touch_far` is judged by the side that held until then.
  // The last pass finds no change and runs to the end.
  function advanceOne(each: Watched, now: UnixSeconds): Watched {
    let { watch, seen } = each;
    // A paused watch keeps its old position. That does no harm, because `toggle` gives it a new
    // one when it is switched on.
    if (!watch.enabled) return each;
    const pair = pairNamed(watch.pair, watch.exchange);
    const end = watch.expires_at ?? Number.POSITIVE_INFINITY;
    const to = Math.min(now, end);
    for (;;) {
      const { time, price } = seen.touch_far;
      // Only the first turn counts, since the bands to look for are different after it.
      const turn = entriesInto(prices, pair, turnsOf(watch), { time, price }, to).entries[0];
      for (const event of EVENTS) {
        const found = entriesInto(prices, pair, bandsOf(watch, event), seen[event], turn?.at ?? to);
        seen = { ...seen, [event]: found.seen };
        // The position has already moved on, even for an event that is switched off. `touch_far`
        // needs this, because the loop seeks the next turn from there and would otherwise start
        // again from an old time.
        if (watch.events?.[event] === false) continue;
        watch = { ...watch, fire_count: watch.fire_count + found.entries.length };
        for (const { at, band } of found.entries) tellOf(watch, event, at, entryPrice(prices, pair, band, at));
      }
      // Expiry is applied only after the prices before it are read, so a late `advance` still
      // records what happened in time. Without an expiry `end` is infinite and the watch stays on.
      if (!turn) return { seen, watch: end <= now ? { ...watch, enabled: false, status: 'expired' } : watch };
      const { side, line } = turn.band;
      // For a zone of 100 to 110 approached from below, a rise past 110 fires `touch_far`, the
      // fall back through 110 makes the side 'above', and a further fall through 100 fires it
      // again.
      watch = { ...watch, armed_from: side };
      // The price may have jumped across the whole zone within the second.
      seen = { ...seen, touch_far: { ...seen.touch_far, price: line } };
    }
  }

  function tellOf(watch: ZoneWatch, event: EventName, at: UnixSeconds, price: number): void {
    const { id, pair, exchange, zone_low, zone_high } = watch;
    const { id: said, en } = MESSAGES[event];
    const band = `${zone_low} – ${zone_high}`;
    const message = { id: `${said} ${band}`, en: `${en} ${band}` };
    history.add(
      { alert_id: id, pair, side: 'none', message, proximity_pct: null, price },
      { event_key: 'zoneWatch', title: { id: 'Pantau zona', en: 'Zone watch' }, exchange },
      at,
    );
  }

  return {
    list: (status?: string): readonly ZoneWatch[] =>
      watched.map(({ watch }) => watch).filter((watch) => !status || watch.status === status),

    /** Adds a watch. `at` is given for those of the ready-made past. */
    add(wanted: NewZoneWatch, at: UnixSeconds = prices.now()): { readonly already_existed: boolean } {
      // Reading comes first: it throws on bad input before the list changes, and it gives the
      // duplicate check the pair and exchange in their looked-up form instead of as typed.
      const watch = { ...readWatch(wanted, at), id: `zw_${newId(at)}` };
      const { pair, exchange, zone_low: low, zone_high: high } = watch;
      const isThere = findActiveZoneWatch(
        watched.map((each) => each.watch),
        { pair, exchange, low, high },
      );
      // A duplicate is reported, not refused, and the existing watch stays as it is.
      if (isThere) return { already_existed: true };
      const created_price = prices.priceOf(pairNamed(pair, exchange), at);
      watched = [seenFrom({ ...watch, created_price }, at), ...watched];
      return { already_existed: false };
    },

    // Switches a watch on or off and starts it again from the current price and side. Anything but
    // `true` pauses it. The fire count is kept.
    toggle(id: string, enabled: unknown): ZoneWatch {
      const before = known(id);
      const [{ expires_at }, now] = [before.watch, prices.now()];
      const status = enabled === true ? 'active' : 'paused';
      // An expiry that has passed is dropped, or a watch switched on again would expire at the
      // next `advance`.
      const hasEnded = expires_at !== null && expires_at <= now;
      const watch = { ...before.watch, enabled: enabled === true, status, expires_at: hasEnded ? null : expires_at };
      const after = seenFrom(watch, now);
      watched = watched.map((each) => (each === before ? after : each));
      return after.watch;
    },

    remove(id: string): ZoneWatch {
      const gone = known(id);
      watched = watched.filter((each) => each !== gone);
      return gone.watch;
    },

    advance(to: UnixSeconds): void {
      watched = watched.map((each) => advanceOne(each, to));
    },
  };
}

/** Price bands of an event. The far line is the one opposite to the side from which the price came. */
function bandsOf(watch: ZoneWatch, event: EventName): readonly Band[] {
  const [low, high] = [Number(watch.zone_low), Number(watch.zone_high)];
  if (event === 'touch_near') return [{ low, high }];
  // The zone widened by the buffer at both lines: 100 to 200 becomes 99.5 to 201.
  if (event === 'approach') return [{ low: low * (1 - BUFFER / 100), high: high * (1 + BUFFER / 100) }];
  // From inside, either line can be the far one, so leaving the zone fires the event and sets the
  // side at the same moment.
  if (watch.armed_from === 'inside') return turnsOf(watch);
  return [watch.armed_from === 'above' ? { low: 0, high: low } : { low: high, high: Number.POSITIVE_INFINITY }];
}

/** Price bands whose entry changes the side from which the price comes, with the new side and its line. */
function turnsOf({ zone_low, zone_high, armed_from }: ZoneWatch) {
  const [low, high] = [Number(zone_low), Number(zone_high)];
  const [above, below] = [
    { side: 'above', line: high },
    { side: 'below', line: low },
  ];
  // A price from below is already in the band from 0 to `high`. It can enter only by rising past
  // `high` and coming back, so the side changes on the return, not on the crossing itself. The
  // next line mirrors this.
  if (armed_from === 'below') return [{ ...above, low: 0, high }];
  if (armed_from === 'above') return [{ ...below, low, high: Number.POSITIVE_INFINITY }];
  return [
    { ...below, low: 0, high: low },
    { ...above, low: high, high: Number.POSITIVE_INFINITY },
  ];
}

/**
 * Checks the wanted watch and fills in the rest. A missing expiry means none, just as 0 does,
 * because the default passed to `readExpiry` is null.
 */
function readWatch(wanted: NewZoneWatch, now: UnixSeconds): Omit<ZoneWatch, 'id' | 'armed_from' | 'created_price'> {
  const low = readAmount('zone_low', wanted.zone_low);
  const high = readAmount('zone_high', wanted.zone_high);
  if (low.gte(high)) throw invalidField('zone_high', 'Must be above zone_low');
  // Events that are left out are on, but one that is given counts as on only if it is exactly
  // `true`.
  const { approach = true, touch_near = true, touch_far = true } = wanted.events ?? {};
  return {
    pair: pairNamed(String(wanted.pair), String(wanted.exchange)).symbol,
    exchange: exchangeNamed(String(wanted.exchange)).id,
    zone_low: decimalText(low),
    zone_high: decimalText(high),
    events: { approach: approach === true, touch_near: touch_near === true, touch_far: touch_far === true },
    enabled: true,
    status: 'active',
    fire_count: 0,
    created_at: isoTime(now),
    buffer_pct: BUFFER,
    buffer_effective_pct: BUFFER,
    source: readChoice('source', wanted.source, SOURCES),
    expires_at: readExpiry(wanted.expires_at, now, null).expires_at,
  };
}
