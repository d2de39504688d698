import { DAY, HOUR } from '#base/durations';
import { signOf, toDecimalText, type UnixSeconds } from '#records/units';
import { averageRange } from '#service/market/averageRange';
import type { Prices } from '#service/prices/createPrices';
import { findPair, type Pair } from '#service/prices/pairs';
import { type Random, randomFrom, seedOf } from '#service/prices/random';
import { attempt } from '#service/world/attempt';
import type { Account } from '#service/world/exchange/createAccount';
import { maxLeverage } from '#service/world/exchange/orderTerms';
import { type Course, foresee, type Levels } from './foresee';
import { type MarketView, readMarket, setupFor, TRENDS } from './readMarket';
import type { Step } from './Step';
import { tradedBalance } from './tradedBalance';
import { momentBetween } from './wakingHours';

type Range = readonly [least: number, most: number];

/** How a user trades by hand, or their scanner. */
export interface Habit {
  /** Seed of its decisions. */
  readonly name: string;
  readonly isBot: boolean;
  readonly exchange: string;
  readonly pairs: readonly string[];
  readonly timeframes: readonly string[];
  /** Duration of a trade. */
  readonly hours: Range;
  /** Distance from entry to stop, as a multiple of the pair's usual daily move. */
  readonly reach: Range;
  /** Loss at the stop, as a fraction of the balance. */
  readonly risk: Range;
  /** Pause after a trade. If missing, the next trade begins before the last one has ended. */
  readonly restHours?: Range;
}

const TRIES = 8;
/**
 * Planned profit of a year, as a fraction. Winning trades become rarer above it and more frequent below, so that all
 * balances stay realistic.
 */
const YEARLY_GROWTH = 0.3;
const OVERLAP_HOURS = 9;

const within = ([least, most]: Range, random: Random) => least + (most - least) * random();

const pickFrom = <Choice>(choices: readonly Choice[], random: Random): Choice | undefined =>
  choices[Math.floor(random() * choices.length)];

interface Idea extends Levels, Course {
  readonly pair: Pair;
  readonly view: MarketView;
}

/** Makes the trades of a habit, one after the other. `foresight` has the prices to come. */
export function tradeBy(habit: Habit, foresight: Prices, at: UnixSeconds): Step {
  return {
    at,
    isBot: habit.isBot,
    act: (account, risk) => decide(risk ? { ...habit, risk: [risk, risk] } : habit, foresight, account),
  };
}

function decide(habit: Habit, foresight: Prices, account: Account): readonly Step[] {
  const now = account.now();
  const random = randomFrom(seedOf(habit.name), now);
  const idea = findIdea(habit, foresight, account, random);
  if (!idea) return [tradeBy(habit, foresight, now + Math.round(HOUR * (1 + random())))];

  const { end } = idea;
  const isLeftEarly = !habit.isBot && (!idea.isOver || random() < 0.3);
  const closesAt = isLeftEarly ? momentBetween(now + (end - now) * 0.4, end, random) : null;
  attempt(() => place(habit, foresight, account, idea, closesAt !== null, random));

  const next = nextTime(habit, now, closesAt ?? end, random);
  return [tradeBy(habit, foresight, next), ...(closesAt === null ? [] : [closing(idea.pair, closesAt)])];
}

function nextTime({ isBot, restHours }: Habit, now: UnixSeconds, end: UnixSeconds, random: Random): UnixSeconds {
  if (restHours) return momentBetween(end + restHours[0] * HOUR, end + restHours[1] * HOUR, random);
  const [last, first] = [end - 60, end - (isBot ? 0.3 : OVERLAP_HOURS) * HOUR];
  return momentBetween(Math.max(first, now + 60), Math.max(last, now + 120), random);
}

const closing = (pair: Pair, at: UnixSeconds): Step => ({
  at,
  isBot: false,
  act(account) {
    const held = account.book.positions().find((each) => each.pair === pair && each.source === 'MANUAL');
    if (held) account.closePosition(held.id);
    return [];
  },
});

/** Chance that the next trade is a winning one. It differs from month to month, and falls as the profit grows. */
function luckOf({ name, isBot, exchange }: Habit, account: Account, now: UnixSeconds): number {
  const { book, wallets } = account;
  const own = wallets().filter((each) => each.exchange === exchange);
  const wallet = own.find(({ slot }) => slot === (isBot ? 'bot' : 'manual')) ?? own[0];
  if (!wallet) return 0.5;
  const years = (now - wallet.openedAt) / (365 * DAY);
  const wanted = book.depositsOf(wallet, now).toNumber() * (1 + YEARLY_GROWTH * years);
  const month = randomFrom(seedOf(name), Math.floor(now / (23 * DAY)))();
  return 0.5 + 0.4 * (month - 0.5) + 2 * (1 - tradedBalance(account, wallet) / wanted);
}

function findIdea(habit: Habit, foresight: Prices, account: Account, random: Random): Idea | null {
  const now = account.now();
  const { exchange, pairs, hours } = habit;
  const { book, waiting, bots } = account;
  const taken = [...book.positions(), ...waiting(), ...bots.active()].filter(
    (each) => each.wallet.exchange === exchange,
  );
  const free = pairs.flatMap((symbol) => {
    const pair = findPair(symbol, exchange);
    return pair && !taken.some((each) => each.pair === pair) ? pair : [];
  });
  const wantsWin = random() < luckOf(habit, account, now);
  // The scanner leaves each trade to its stop and target, so these have to be reached in time.
  const isSuited = ({ end, isOver }: Idea) => end >= now + hours[0] * HOUR && (isOver || !habit.isBot);
  const others: Idea[] = [];
  for (let i = 0; i < TRIES; i++) {
    const pair = pickFrom(free, random);
    if (!pair) return null;
    const idea = thinkOf(habit, foresight, pair, now, random);
    if (idea.isWon === wantsWin && isSuited(idea)) return idea;
    others.push(idea);
  }
  // Any trade is better than none, so that there are always open positions.
  return others.find(isSuited) ?? others.sort((a, b) => b.end - a.end)[0] ?? null;
}

function thinkOf({ hours, reach }: Habit, foresight: Prices, pair: Pair, now: UnixSeconds, random: Random): Idea {
  const entry = foresight.priceOf(pair, now);
  const view = readMarket(foresight, pair, now, entry);
  const direction = random() < 0.5 ? 'long' : 'short';
  const distance = entry * pair.dailyMove * within(reach, random);
  const { target } = setupFor(view, direction);
  const level = (multiple: number) =>
    Number((entry + signOf(direction) * multiple * distance).toFixed(pair.priceDecimals));
  const targets = (random() < 0.15 ? [target / 2, target] : [target]).map(level);
  const levels = { direction, entry, stop: level(-1), targets } as const;
  return { ...levels, pair, view, ...foresee(foresight, pair, levels, now, now + hours[1] * HOUR) };
}

/** Places a market order with a size calculated from its risk. */
function place(
  { exchange, isBot, timeframes, risk }: Habit,
  foresight: Prices,
  account: Account,
  { pair, direction, entry, stop, targets, view }: Idea,
  isLeftEarly: boolean,
  random: Random,
): void {
  const now = account.now();
  // The price may have been set by hand.
  const shift = account.priceOf(pair).toNumber() / entry;
  const text = (price: number) => toDecimalText(price * shift, pair.priceDecimals);
  const distance = Math.abs(entry - stop) * shift;
  const source = isBot ? 'AUTO' : 'MANUAL';
  const balance = tradedBalance(account, account.walletFor(exchange, source));
  const setup = setupFor(view, direction);
  const tf = pickFrom(timeframes, random) ?? '1h';
  const range = averageRange(foresight.candles(pair, tf === '4h' ? '240' : tf === '1h' ? '60' : '15', 15, now));
  const tags = isBot ? [] : tagsFor(now, setup.name, isLeftEarly, random);
  account.place(
    {
      pair: pair.symbol,
      exchange,
      direction,
      type: 'market',
      qty: toDecimalText((balance * within(risk, random)) / distance, pair.quantityDecimals),
      price: null,
      leverage: Math.min(Math.max(Math.floor((0.5 * entry) / Math.abs(entry - stop)), 2), 10, maxLeverage(pair)),
      sl_price: text(stop),
      tp_price: null,
      tf,
      ...(!isBot && setup.playbook && random() < 0.85 && { playbook_id: setup.playbook }),
    },
    {
      source,
      targets: targets.map(text),
      setup: setup.name,
      tags,
      market: {
        trend: TRENDS[view.trend],
        atr: range && Number(range.toFixed(pair.priceDecimals + 1)),
        confluence: isBot ? 3 + Math.floor(3 * random()) : null,
      },
    },
  );
}

/** Tags of a trade: the session, and the trader's mood. */
function tagsFor(now: UnixSeconds, setup: string, isLeftEarly: boolean, random: Random): string[] {
  const hour = Math.floor((now % DAY) / HOUR);
  const session = hour >= 7 && hour < 13 ? 'Sesi London' : hour >= 13 && hour < 21 ? 'Sesi New York' : 'Sesi Asia';
  const mood = isLeftEarly ? 'Ragu-ragu' : setup === 'Breakout' ? 'FOMO' : 'Sabar';
  return [...(random() < 0.35 ? [session] : []), ...(random() < 0.4 ? [mood] : [])];
}
