import { HOUR } from '#base/durations';
import { firstReached } from '#engines/orders/firstReached';
import type { ManualSignalRequest, ManualSignalResult, SignalPreview, SignalPreviewRequest } from '#records/signals';
import { toTradeSide, type UnixSeconds } from '#records/units';
import type { ChangedZone, Zone, ZonePatch, ZoneRequest } from '#records/zones';
import { Refusal, refuse, type Say } from '#service/http';
import { standing } from '#service/market/standing';
import type { Prices } from '#service/prices/createPrices';
import { isInBand, nextEntry, type Seen, seenAt } from '#service/prices/nextEntry';
import { barEnd, barStart } from '#service/prices/timeframes';
import { readChoice } from '#service/readText';
import type { Account } from '#service/world/exchange/createAccount';
import { type createSizedOrders, levelText, type SizedTrade } from '#service/world/exchange/createSizedOrders';
import { maxLeverage } from '#service/world/exchange/orderTerms';
import type { Notice } from '#service/world/notices/createInbox';
import { type Pending, readHours, readLeverage, readPendingSignal, readSignal, readZone, targetsOf } from './Pending';
import { reasonOf } from './reasonOf';

interface PendingOptions {
  readonly prices: Prices;
  readonly account: Account;
  readonly orders: ReturnType<typeof createSizedOrders>;
  /** The exchange that the user prefers. */
  readonly exchange: () => string;
  /** Loss at a stop, in percent of the free balance, as it is set now. */
  readonly riskPct: () => number;
  readonly isPaused: () => boolean;
  readonly notify: (notice: Notice, at: UnixSeconds) => void;
  readonly newId: (at: UnixSeconds) => string;
}

interface Waiting {
  readonly pending: Pending;
  readonly seen: Seen;
  /** Time at which the price entered the band, or start of the bar that has to show the wick. Null before that. */
  readonly touched: UnixSeconds | null;
}

interface Due {
  readonly pending: Pending;
  readonly at: UnixSeconds;
}

const MODES = ['one-shot', 'pending'] as const;
const NAMES = { zone: { id: 'Zona', en: 'Zone' }, signal: { id: 'Signal', en: 'Signal' } } as const;
/** Time within which an identical signal counts as sent by mistake. */
const SAME_SIGNAL_SECONDS = 60;

/** A user's zones and signals that wait for their price, and then place their order. */
export function createPendings(options: PendingOptions) {
  const { prices, account, orders, exchange, riskPct, isPaused, notify, newId } = options;
  let waiting: readonly Waiting[] = [];
  let lastSignal: { readonly text: string; readonly at: UnixSeconds; readonly answer: ManualSignalResult } | null =
    null;

  function known(id: string): Waiting {
    const found = waiting.find(({ pending }) => pending.id === id);
    if (!found)
      throw refuse(404, 'ZONE_NOT_FOUND', {
        id: 'Zona atau signal tidak ditemukan.',
        en: 'There is no such zone or signal.',
      });
    return found;
  }

  const changed = ({ kind, pair }: Pending): ChangedZone => ({ kind, symbol: pair.symbol });

  function drop(gone: readonly Pending[]): void {
    waiting = waiting.filter(({ pending }) => !gone.includes(pending));
    // A signal that is sent again after it was cancelled is no mistake.
    lastSignal = null;
  }

  /** Lets an order wait from `at` on. If the price is in its band already, the order is due at once. */
  function waitFrom(at: UnixSeconds, pending: Pending): Waiting {
    const isThere = isInBand(pending.band, prices.priceOf(pending.pair, at));
    return { pending, seen: seenAt(prices, pending.pair, at), touched: isThere ? at : null };
  }

  /** Adds new orders. They replace those of the same kind on the same pair. */
  function install(fresh: readonly Pending[]): readonly Pending[] {
    // This refuses orders for an exchange without a key, which could never be placed.
    for (const pending of fresh) orders.sizeFor(pending, pending.entry);
    const replaced = waiting
      .map(({ pending }) => pending)
      .filter((old) => fresh.some((each) => each.kind === old.kind && each.pair === old.pair));
    drop(replaced);
    waiting = [...fresh.map((pending) => waitFrom(pending.madeAt, pending)), ...waiting];
    return replaced;
  }

  const make = (at: UnixSeconds) => ({ id: newId(at), at, riskPct: riskPct() });

  const methodOf = ({ kind }: Pick<Pending, 'kind'>) => (kind === 'zone' ? '/zona' : '/signal');

  /** Trades at the market price. The targets of a zone are multiples of the risk, so they move with that price. */
  function trade(pending: SizedTrade & Pick<Pending, 'kind' | 'band'>): void {
    const { kind, pair, direction, band, stop, targets } = pending;
    const entry = firstReached(direction, band.low, band.high);
    const price = prices.priceOf(pair, account.now());
    const moved = targets.map((target) => price + ((target - entry) * (price - stop)) / (entry - stop));
    orders.place({ ...pending, targets: kind === 'zone' ? moved : targets }, methodOf(pending), entry);
  }

  /** Checks an order until `now`. Returns when it is due, or else its state for the next check. */
  function lookAt(each: Waiting, now: UnixSeconds): Waiting | Due {
    const { pending, seen } = each;
    const { pair, band, tf, waitsForWick, direction, expiresAt } = pending;
    const to = Math.min(now, expiresAt);
    const touched = each.touched ?? nextEntry(prices, pair, band, seen, to);
    if (touched === null) return { ...each, seen: seenAt(prices, pair, to) };
    if (!waitsForWick) return { pending, at: touched };
    let start = barStart(tf, touched);
    for (let end = barEnd(tf, start); end <= to; end = barEnd(tf, start)) {
      const { low, high, close } = prices.between(pair, start, end - 1);
      const hasLeft = direction === 'long' ? close > band.high : close < band.low;
      if (low <= band.high && high >= band.low && hasLeft) return { pending, at: end };
      start = end;
    }
    return { ...each, touched: start };
  }

  /** Parts that all notices of an order share, and its price band as a text. */
  const noticeOf = ({ kind, pair, exchange, band }: Pending) => ({
    name: NAMES[kind],
    band: [band.low, band.high].map((price) => levelText(pair, price)).join(' – '),
    shared: { category: 'Trading', meta: { symbol: pair.symbol, exchange } } as const,
  });

  function tellExpiry(pending: Pending): void {
    const { name, band, shared } = noticeOf(pending);
    const title = { id: `${name.id} kedaluwarsa`, en: `${name.en} expired` };
    const body = { id: `Order di ${band} tidak dikirim.`, en: `Its order at ${band} was not sent.` };
    notify({ ...shared, event_key: 'pending_expired', level: 'info', title, body }, pending.expiresAt);
  }

  function carryOut({ pending, at }: Due): void {
    account.advance(at);
    const { name, band, shared } = noticeOf(pending);
    try {
      trade(pending);
      const title = { id: `${name.id} terpicu`, en: `${name.en} triggered` };
      const body = {
        id: `Harga masuk ${band}, order dikirim.`,
        en: `The price came into ${band}, the order was sent.`,
      };
      notify({ ...shared, event_key: 'pending_triggered', level: 'info', title, body }, at);
    } catch (error) {
      // A signal that is sent again after it was refused is no mistake.
      if (lastSignal?.at === pending.madeAt) lastSignal = null;
      const title = { id: `${name.id} gagal dieksekusi`, en: `${name.en} could not be traded` };
      notify({ ...shared, event_key: 'pending_failed', level: 'warning', title, body: reasonOf(error) }, at);
    }
  }

  function toZone({ pending }: Waiting): Zone {
    const { pair, direction, band, expiresAt } = pending;
    const now = prices.now();
    return {
      id: pending.id,
      kind: pending.kind,
      symbol: pair.symbol,
      exchange: pending.exchange,
      direction: toTradeSide(direction),
      tf: pending.tf,
      zone_low: levelText(pair, band.low),
      zone_high: levelText(pair, band.high),
      status: 'pending',
      source: 'manual',
      ...standing(band, prices.priceOf(pair)),
      remaining_hours: Math.max(expiresAt - now, 0) / HOUR,
      leverage: pending.leverage,
      wick_filter: pending.waitsForWick,
      entry: levelText(pair, pending.entry),
      sl: levelText(pair, pending.stop),
      tps: pending.targets.map((target) => levelText(pair, target)),
      band_mode: pending.bandMode,
    };
  }

  function send(request: ManualSignalRequest, at: UnixSeconds): ManualSignalResult {
    if (readChoice('mode', request.mode, MODES) === 'one-shot') {
      const signal = { ...readSignal(exchange(), request), exchange: exchange(), riskPct: riskPct() };
      orders.place({ ...signal, leverage: readLeverage(request.leverage) }, '/signal');
      return { mode: 'one-shot', result: { errors: [], replaced: [], legs: [] } };
    }
    const fresh = readPendingSignal(exchange(), request, () => make(at));
    const replaced = install(fresh).map(({ id }) => id);
    return { mode: 'pending', result: { errors: [], replaced, legs: fresh.map(() => ({ replaced: [] })) } };
  }

  return {
    /** Newest first. */
    list: (): readonly Zone[] => waiting.map(toZone),

    /** Installs a zone. `at` is given for those of the ready-made past. */
    installZone(request: ZoneRequest, at = prices.now()): ChangedZone {
      const zone = readZone(prices, exchange(), request, make(at));
      install([zone]);
      return changed(zone);
    },

    /** Accepts a signal. An identical one within a minute is not traded again. */
    sendSignal(request: ManualSignalRequest, at = prices.now()): ManualSignalResult {
      const text = JSON.stringify(request);
      if (lastSignal?.text === text && at - lastSignal.at < SAME_SIGNAL_SECONDS)
        return { ...lastSignal.answer, idempotent_replay: true };
      const answer = send(request, at);
      lastSignal = { text, at, answer };
      return answer;
    },

    preview(request: SignalPreviewRequest, say: Say): SignalPreview {
      try {
        const { pair, direction, entry, stop, targets, band } = readSignal(exchange(), request);
        const trade = { exchange: exchange(), pair, direction, stop, leverage: maxLeverage(pair), riskPct: riskPct() };
        const price = prices.priceOf(pair);
        const start = request.mode === 'one-shot' ? price : firstReached(direction, band.low, band.high);
        const { quantity, risk } = orders.sizeFor(trade, start);
        const reward = Math.abs((targets[0] ?? start) - start);
        return {
          ok: true,
          preview: {
            rr_tp1: Math.round((reward / Math.abs(start - stop)) * 100) / 100,
            qty: quantity.toNumber(),
            risk_usdt: risk.toNumber(),
            current_price: price,
            slippage_pct: Math.round(Math.abs(price / entry - 1) * 1e4) / 100,
            tp_mode: targets.length > 1 ? 'split' : 'fixed',
            tp_count: targets.length,
          },
          band:
            request.mode === 'pending'
              ? { zone_low: levelText(pair, band.low), zone_high: levelText(pair, band.high) }
              : null,
        };
      } catch (error) {
        if (!(error instanceof Refusal) || error.status === 422) throw error;
        return { ok: false, error: say(reasonOf(error)) };
      }
    },

    edit(id: string, patch: ZonePatch): ChangedZone {
      const before = known(id);
      const { pending } = before;
      const after: Pending = {
        ...pending,
        ...(patch.rr !== undefined && { targets: targetsOf(patch.rr, pending), targetsSince: prices.now() }),
        ...(patch.leverage !== undefined && { leverage: readLeverage(patch.leverage) }),
        ...(patch.wick_filter !== undefined && { waitsForWick: patch.wick_filter === true }),
        ...(patch.expire_hours !== undefined && { expiresAt: prices.now() + readHours(patch.expire_hours, 0) }),
      };
      // While the order waited for a wick, the price may have entered the band and left it again.
      const next = after.waitsForWick ? { ...before, pending: after } : waitFrom(prices.now(), after);
      waiting = waiting.map((each) => (each === before ? next : each));
      return changed(after);
    },

    cancel(id: string): ChangedZone {
      const { pending } = known(id);
      drop([pending]);
      return changed(pending);
    },

    /** Trades a signal now, at any price. */
    execute(id: string): { readonly result: { readonly symbol: string } } {
      const { pending } = known(id);
      // Decided now, like an order by hand.
      trade({ ...pending, madeAt: undefined, targetsSince: undefined });
      drop([pending]);
      return { result: { symbol: pending.pair.symbol } };
    },

    advance(now: UnixSeconds): void {
      // A price that enters the band during a pause has to enter it again afterwards.
      const rest = (each: Waiting) => ({ ...each, seen: seenAt(prices, each.pending.pair, now), touched: null });
      const looked = waiting.map((each) => (isPaused() ? rest(each) : lookAt(each, now)));
      const due = looked.flatMap((each) => ('at' in each ? each : [])).sort((a, b) => a.at - b.at);
      const expired = looked.flatMap((each) => ('at' in each || each.pending.expiresAt > now ? [] : each));
      waiting = looked.flatMap((each) => ('at' in each || expired.includes(each) ? [] : each));
      for (const { pending } of expired) tellExpiry(pending);
      for (const each of due) carryOut(each);
    },
  };
}
