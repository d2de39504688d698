/*
 * Gives an account a past by replaying it: a list of timed steps is gathered, sorted and run while
 * the account's clock is moved from one to the next. First come decisions drawn from a seeded
 * random sequence, until everything is closed and cancelled 36 hours before now. A fixed list of
 * steps then creates what is open at present. Both kinds describe a trade as an idea, which
 * becomes an order only in its step, because its size depends on the balance at that time.
 */
import type { TradeSource } from '#records/trading';
import { type Direction, toDecimalText, type UnixSeconds } from '#records/units';
import type { Prices } from '#service/prices/createPrices';
import { type Pair, pairNamed } from '#service/prices/pairs';
import { randomFrom, seedOf } from '#service/prices/random';
import { attempt } from '#service/world/attempt';
import type { Account } from './createAccount';
import { sideOf } from './OpenPosition';
import { maxLeverage } from './orderTerms';
import { PLAYBOOKS } from './playbooks';
import { tradeElsewhere } from './tradeElsewhere';

const HOUR = 3600;
const DAY = 24 * HOUR;

/** How many days before they are first looked at the ready-made users began to trade. */
export const PAST_DAYS: { readonly [user: string]: number | undefined } = { trader: 115, admin: 6, secure: 6 };
/** The last days belong to what is open now. */
const QUIET_DAYS = 1.5;

const PAIRS = ['BTCUSDT', 'ETHUSDT', 'SOLUSDT', 'XRPUSDT', 'BNBUSDT', 'AVAXUSDT', 'LINKUSDT', 'DOGEUSDT'].map(
  (symbol) => pairNamed(symbol),
);
const SETUPS = ['Pullback', 'Breakout', 'Reversal', 'Range'];
const TIMEFRAMES = ['15m', '1h', '4h'];
const TAGS = ['Sesi London', 'Sesi New York', 'Setelah berita', 'Ragu-ragu'];

/**
 * `run` acts at the account's own clock, so the account must have been advanced to `at` before.
 */
interface Step {
  readonly at: UnixSeconds;
  run(): void;
}

/** The end of a quarter of an hour: its price is the quickest to find. */
const onQuarter = (time: UnixSeconds): UnixSeconds => Math.floor((time + 1) / 900) * 900 - 1;

/** Lets a user have traded for months: their decisions are invented, what became of them is the market's doing. */
export function tradeUntilNow(account: Account, prices: Prices, days: number): void {
  const now = prices.now();
  const ago = (seconds: number) => onQuarter(now - seconds);
  // The same number of days gives the same draws. Every call takes the next one, so an added or
  // moved call changes all later decisions.
  const random = randomFrom(seedOf('decisions'), days);
  const pick = <Choice>(choices: readonly Choice[]): Choice | undefined =>
    choices[Math.floor(random() * choices.length)];

  function decide(at: UnixSeconds): void {
    const pair = pick(PAIRS) ?? pairNamed('BTCUSDT');
    const price = prices.priceOf(pair, at);
    // More often right than wrong about the next hours, as somebody who still trades after months must be.
    const isRight = random() < 0.62;
    // This looks eight hours past the decision, which is still before now, because the last
    // decision lies 36 hours back.
    const rises = prices.priceOf(pair, at + 8 * HOUR) > price;
    // If the guess is right, a rise gives a long and a fall a short; if it is wrong, both are
    // swapped.
    const direction = rises === isRight ? 'long' : 'short';
    // A limit waits on the cheaper side: with a daily move of 4%, a long at a price of 100 gets
    // its limit at 100 × (1 - 0.04 × 0.15) = 99.4.
    const isLimit = random() < 0.3;
    const playbook = random() < 0.7 ? pick(PLAYBOOKS) : undefined;
    const tag = random() < 0.4 ? pick(TAGS) : undefined;
    placeSized(account, prices, {
      pair,
      direction,
      at,
      source: random() < 0.3 ? 'AUTO' : 'MANUAL',
      price: isLimit ? price * (1 - sideOf(direction) * pair.dailyMove * 0.15) : null,
      distance: pair.dailyMove * (0.3 + 0.5 * random()),
      ratios: pick([[1.5], [2], [1, 2], [1, 2, 3]]) ?? [2],
      risk: 0.004 + 0.008 * random(),
      setup: pick(SETUPS) ?? 'Range',
      tf: pick(TIMEFRAMES) ?? '1h',
      ...(playbook && { playbook: playbook.id }),
      ...(tag && { tags: [tag] }),
    });
  }

  const steps: Step[] = [];
  const lastDecision = ago(QUIET_DAYS * DAY);
  // Decisions follow each other after 8 to 38 hours, rounded down to a quarter, so the time moves
  // on in each round.
  for (let at = ago(days * DAY - HOUR); at < lastDecision; at = onQuarter(at + (8 + 30 * random()) * HOUR)) {
    steps.push({ at, run: () => decide(at) });
    // Some trades are not left to their stop and target.
    const patience = onQuarter(at + (6 + 40 * random()) * HOUR);
    // The step closes whichever position is oldest then, not necessarily the one decided here. It
    // is capped at the last decision, so that it can't close a position that should be open now.
    if (random() < 0.35) steps.push({ at: Math.min(patience, lastDecision), run: () => closeOldest(account) });
  }
  if (days > 60) steps.push({ at: now - 60 * DAY, run: () => depositMore(account) });
  // Sorting keeps the order of steps with equal times, so closings that were capped at this moment
  // still run before `endAll`. The current steps begin 31 hours ago, after it.
  steps.push({ at: lastDecision, run: () => endAll(account) }, ...currentSteps(account, prices, now));

  // The clock has to move forward only, but the steps were gathered out of order. Advancing before
  // each one lets the account catch up with the market before the next decision.
  for (const { at, run } of steps.sort((a, b) => a.at - b.at)) {
    account.advance(at);
    attempt(run);
  }
  account.advance(now);
}

function closeOldest(account: Account): void {
  // Relies on the book listing its newest position first.
  const oldest = account.book.positions().at(-1);
  if (oldest) account.closePosition(oldest.id);
}

function depositMore({ book, now }: Account): void {
  const [wallet] = book.wallets();
  if (wallet) book.deposit(wallet, 2500, now());
}

/**
 * Clears the invented past, so that only the current steps decide what is open at the end.
 */
function endAll(account: Account): void {
  for (const { id } of account.book.positions()) account.closePosition(id);
  for (const { id } of account.orders({ status: 'pending' }, 100).data) account.cancelOrder(id);
}

interface Idea {
  readonly pair: Pair;
  readonly direction: Direction;
  readonly source: TradeSource;
  /**
   * Has to be the time of the step that places it, because price and balance are looked up for
   * this moment.
   */
  readonly at: UnixSeconds;
  /** Of a limit order. */
  readonly price: number | null;
  /** From entry to stop, as a fraction. */
  readonly distance: number;
  /** Targets, as multiples of that distance. */
  readonly ratios: readonly number[];
  /** The share of the balance that the stop may cost. */
  readonly risk: number;
  readonly setup: string;
  readonly tf: string;
  readonly playbook?: string;
  readonly tags?: readonly string[];
}

/** Places an order whose size follows from its risk. */
function placeSized(account: Account, prices: Prices, idea: Idea): string {
  const { pair, direction, source, price, ratios, risk } = idea;
  const entry = price ?? prices.priceOf(pair, idea.at);
  // From here on the distance is in units of price. With an entry of 100 and a fraction of 0.03 it
  // is 3, so a short has its stop at 103 and targets with ratios 1 and 2 at 97 and 94.
  const distance = entry * idea.distance;
  const level = (away: number) => toDecimalText(entry + sideOf(direction) * away, pair.priceDecimals);
  const [wallet] = account.wallets();
  const balance = wallet ? account.book.balanceOf(wallet, idea.at).toNumber() : 0;
  // The size makes the stop cost the chosen share: a balance of 10,000, a risk of 0.01 and a
  // distance of 3 give 33.33 units, which lose about 100 before fees. Leverage falls as the stop
  // gets wider: a fraction of 0.1 gives 5, while 0.03 would give 16 and is cut to 10.
  const order = {
    pair: pair.symbol,
    exchange: wallet?.exchange ?? '',
    direction,
    type: price ? 'limit' : 'market',
    qty: toDecimalText((balance * risk) / distance, pair.quantityDecimals),
    price: price ? level(0) : null,
    leverage: Math.min(Math.max(Math.floor(0.5 / idea.distance), 2), 10, maxLeverage(pair)),
    sl_price: level(-distance),
    tp_price: null,
    tf: idea.tf,
    expire_hours: 72,
    ...(idea.playbook && { playbook_id: idea.playbook }),
  } as const;
  const targets = ratios.map((ratio) => level(ratio * distance));
  return account.place(order, { source, targets, setup: idea.setup, ...(idea.tags && { tags: idea.tags }) }).id;
}

/** What is open now: stops and targets lie where the price has not been since, or it would be gone. */
function currentSteps(account: Account, prices: Prices, now: UnixSeconds): Step[] {
  const idea = (symbol: string, hoursAgo: number, direction: Direction, source: TradeSource, away = 0): Idea => {
    const pair = pairNamed(symbol);
    const at = onQuarter(now - hoursAgo * HOUR);
    const start = prices.priceOf(pair, at);
    const { low, high } = prices.between(pair, at, now);
    // The largest move in either direction from the start until now: a start of 100, a low of 98
    // and a high of 103 give 0.03.
    const moved = Math.max(high - start, start - low) / start;
    // Beyond anything reached since, so the order stays unfilled: with a move of 0.03 and 0.04
    // `away`, a long waits at 93.
    const price = away ? start * (1 - sideOf(direction) * (moved + away)) : null;
    const shared = { ratios: [1, 2], risk: 0.01, setup: 'Pullback', tf: '1h' };
    // The stop lies 15% further away than the largest move, and so does the first target, as its
    // ratio is 1. A smaller first ratio could let the target be hit before now.
    return { ...shared, pair, at, direction, source, price, distance: Math.max(moved * 1.15, 0.03) };
  };
  const place = (wanted: Idea, then?: (id: string) => void): Step => ({
    at: wanted.at,
    run: () => {
      const id = placeSized(account, prices, wanted);
      then?.(id);
    },
  });
  // Does nothing if the pair is no longer held. Its hours must be fewer than those of the step
  // that opens the position.
  const closeAgain = (symbol: string, hoursAgo: number): Step => ({
    at: onQuarter(now - hoursAgo * HOUR),
    run: () => {
      const held = account.positions({}).find(({ pair }) => pair === symbol);
      if (held) account.closePosition(held.id);
    },
  });
  const refuse = (cause: string, quote: string, tries: number | null, isGivenUp: boolean) => (id: string) =>
    account.rejectOrder(id, { cause, quote, tries }, isGivenUp);

  // The entries may stand in any order, but must be less than 36 hours old, or `endAll` would run
  // after them and undo them.
  return [
    place(idea('BTCUSDT', 31, 'long', 'MANUAL')),
    place(idea('ETHUSDT', 20, 'short', 'MANUAL')),
    place(idea('AVAXUSDT', 9, 'short', 'AUTO')),
    { at: onQuarter(now - 17 * HOUR), run: () => tradeElsewhere(account) },
    place(idea('SUIUSDT', 15, 'long', 'MANUAL')),
    closeAgain('SUIUSDT', 11),
    place(idea('NEARUSDT', 6, 'short', 'MANUAL')),
    closeAgain('NEARUSDT', 1),
    place(idea('SOLUSDT', 5, 'long', 'MANUAL', 0.04)),
    place(idea('BNBUSDT', 4, 'short', 'MANUAL', 0.05)),
    place(idea('LINKUSDT', 3, 'long', 'AUTO', 0.03), refuse('order_aktif_penuh', 'Too many open orders', 2, false)),
    place(idea('DOGEUSDT', 26, 'long', 'MANUAL', 0.04), (id) => account.cancelOrder(id)),
    place(idea('ADAUSDT', 12, 'long', 'AUTO', 0.04), refuse('saldo', 'Insufficient balance', 5, true)),
    place(idea('XRPUSDT', 7, 'short', 'MANUAL', 0.04), refuse('harga', 'Price out of range', null, true)),
  ];
}
