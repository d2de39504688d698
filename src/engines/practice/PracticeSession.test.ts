/*
 * Checks that a practice session reaches the same balance, position, trades and orders however its
 * chart changes between lists of candles. Short candles are joined into longer ones, so that the
 * lists of a test tell of one market. The random test moves a session about and compares it after
 * each step with an account rebuilt on the minutes alone; the others pin down bar numbers and
 * calendar bars. Commands change the account of the latest sync in place, and the session can
 * repeat one later only if it was also added to `commands`.
 */
import { expect, test } from 'vitest';
import { lastBarAt } from '#engines/lastBarAt';
import type { Candle } from '#records/market';
import { isAheadOf, newPracticeSession, syncPracticeSession } from './PracticeSession';
import { newPracticeAccount, type PracticeAccount } from './practiceAccount';
import { applyPracticeCommand, type PracticeCommand, rebuildPracticeAccount } from './practiceCommands';
import { randomCandles, randomNumbers } from './randomCandles';

const DAY = 86_400;

/** Joins candles into longer ones. `opens` tells when the longer candle of a time opened. */
function join(candles: readonly Candle[], opens: (time: number) => number): Candle[] {
  const joined: Candle[] = [];
  for (const candle of candles) {
    const time = opens(candle.time);
    const last = joined.at(-1);
    // Only the newest group is compared, so the candles must come oldest first. An empty `joined`
    // leaves `last` undefined and starts a group too.
    if (last?.time !== time) joined.push({ ...candle, time });
    else {
      const [low, high] = [Math.min(last.low, candle.low), Math.max(last.high, candle.high)];
      joined[joined.length - 1] = { ...last, low, high, close: candle.close };
    }
  }
  return joined;
}

const every = (seconds: number) => (time: number) => time - (time % seconds);

/**
 * A random action whose outcome doesn't depend on the order of prices within a bar: one order or position at a time,
 * with one exit that the price can't reach before the entry.
 */
function plainCommand(
  random: () => number,
  bar: number,
  marketPrice: number,
  account: PracticeAccount,
): PracticeCommand {
  const side = random() < 0.5 ? 'long' : 'short';
  // A positive percentage favours the side. At a price of 100, `towards(0.5)` is 100.5 for a long
  // and 99.5 for a short.
  const towards = (percent: number) => marketPrice * (1 + (side === 'long' ? percent : -percent) / 100);
  const order = { kind: 'order', bar, marketPrice, side, qty: 1, leverage: 1 } as const;
  const waiting = account.orders.find(({ status }) => status === 'pending');
  if (waiting) return { kind: 'cancel', bar, orderId: waiting.id };
  if (account.position) {
    const sign = account.position.side === 'long' ? 1 : -1;
    // Each `sltp` passes null for the other exit. With both set, one long candle could touch the
    // two without telling which came first.
    const choices: PracticeCommand[] = [
      { kind: 'close', bar, marketPrice },
      { kind: 'closePart', bar, marketPrice, portion: 0.5 },
      { kind: 'sltp', bar, marketPrice, sl: marketPrice * (1 - sign * 0.01), tp: null },
      { kind: 'sltp', bar, marketPrice, sl: null, tp: marketPrice * (1 + sign * 0.01) },
    ];
    return choices[Math.floor(random() * choices.length)] ?? { kind: 'close', bar, marketPrice };
  }
  // The exit lies beyond the entry. For a long at 100 the limit order waits at 99.5 with its stop
  // loss between 98.5 and 99.5, so a falling price meets the entry first.
  const choices: PracticeCommand[] = [
    { ...order, type: 'market', sl: towards(-2 * random()) },
    { ...order, type: 'market', tp: towards(2 * random()) },
    { ...order, type: 'limit', price: towards(-0.5), sl: towards(-0.5 - random()) },
    { ...order, type: 'stop', price: towards(0.5), tp: towards(0.5 + random()) },
  ];
  return choices[Math.floor(random() * choices.length)] ?? { kind: 'close', bar, marketPrice };
}

const NO_BARS = { openedBar: 0, openedAt: 0, closedBar: 0, closedAt: 0 };

/** The account without its bars, which depend on the candles. */
const outcome = ({ balance, position, trades, orders }: PracticeAccount) => ({
  balance,
  position: position && { ...position, ...NO_BARS },
  trades: trades.map((trade) => ({ ...trade, ...NO_BARS })),
  orders: orders.map((order) => ({ ...order, createdBar: 0, filledBar: 0 })),
});

/**
 * Histories of 1, 5, 15, 60 and 240 minutes. Some begin later; the two of 15 minutes differ only in their beginning.
 */
const historiesOf = (minutes: readonly Candle[], random: () => number) =>
  [1, 5, 15, 15, 60, 240].map((length, index) => {
    // Counted in steps of 14,400 seconds, the longest candle here, so that the cut never splits
    // one. The second list of 15 minutes starts at step 4 or later, the first at step 3 or
    // earlier, so their bar numbers always differ.
    const start = (index === 3 ? 4 : 0) + (random() < 0.3 ? Math.floor(random() * 4) : 0);
    const candles = join(minutes, every(length * 60)).filter(({ time }) => time >= start * 14_400);
    return { seconds: length * 60, candles };
  });

test('after any changes of candles the account equals one that saw every minute exactly once', () => {
  let trades = 0;
  for (let seed = 1; seed <= 20; seed += 1) {
    const random = randomNumbers(seed);
    const minutes = randomCandles(random, 3600, 0.4);
    const histories = historiesOf(minutes, random);
    let { seconds, candles } = histories[2] ?? { seconds: 0, candles: [] };
    let cursor = Math.floor(candles.length * random() * 0.5);
    // Reads whichever list `candles` holds at the moment of the call, so times of the old list
    // must be taken before it is replaced.
    const timeOf = (bar: number) => candles[bar]?.time ?? Number.POSITIVE_INFINITY;

    /** Time up to which the account has seen the market, and the commands until then. */
    let now = timeOf(cursor) + seconds;
    let log: PracticeCommand[] = [];
    /** After a change of candles `now` never goes back before `changed` while the chart shows at least `landing`. */
    let [landing, changed] = [0, 0];
    let session = syncPracticeSession(newPracticeSession(newPracticeAccount(), cursor), cursor, candles);

    for (let step = 0; step < 120; step += 1) {
      const next = histories[Math.floor(random() * histories.length)];
      if (next && next.candles !== candles && random() < 0.3) {
        const opened = random() < 0.5 ? timeOf(cursor) : now - 1;
        const before = seconds;
        ({ seconds, candles } = next);
        cursor = Math.max(0, lastBarAt(candles, opened));
        // The chart may also go to the nearest bar, which can be a later one.
        if (Math.abs(timeOf(cursor + 1) - opened) < Math.abs(timeOf(cursor) - opened)) cursor += 1;
        landing = timeOf(cursor) + seconds;
        // End of the last old candle that opened before the new list begins. Nothing in the new
        // list covers that time, so the old candles are played up to here.
        const untilFirst = Math.ceil(timeOf(0) / before) * before;
        // Finer candles are also played to the end of the longer bar now shown. The other way
        // round the account stays ahead: after an hour that ended at 7200, a chart landing on the
        // 5 minutes that end at 3900 leaves `now` at 7200.
        changed = Math.max(now, untilFirst, before < seconds ? landing : 0);
        now = Math.max(changed, landing);
      } else {
        cursor += Math.floor(random() < 0.15 ? -30 * random() : 12 * random());
        cursor = Math.max(0, Math.min(cursor, candles.length - 1));
        now = timeOf(cursor) + seconds;
        // Before the landing bar, the session returns to an earlier leg and starts a new one at
        // this time. Between `landing` and `changed` it only waits, as the next line tells.
        if (now < landing) [landing, changed] = [now, now];
        now = Math.max(now, changed);
        // Minute 59 ends at 3600, so its command survives if `now` is 3600 and is lost for good if
        // `now` is earlier.
        log = log.filter(({ bar }) => (bar + 1) * 60 <= now);
      }
      session = syncPracticeSession(session, cursor, candles);

      const minute = now / 60 - 1;
      // Plays every minute from the first in one go, without any legs. It shares the trading rules
      // with the session, so a difference points to the handling of legs.
      const exact = rebuildPracticeAccount({ account: newPracticeAccount(), bar: -1 }, log, minutes, minute);
      expect(outcome(session.account), `seed ${seed}, step ${step}`).toEqual(outcome(exact));
      expect(isAheadOf(session, cursor)).toBe(timeOf(cursor) + seconds < now);

      const command = plainCommand(random, minute, minutes[minute]?.close ?? 0, exact);
      // The session counts bars in its present list, the log in minutes. The same command
      // therefore needs two bar numbers.
      const here = { ...command, bar: session.seenBar };
      if (random() < 0.5 && applyPracticeCommand(session.account, here).ok) {
        session = { ...session, commands: [...session.commands, here] };
        log.push(command);
      }
      trades = Math.max(trades, exact.trades.length);
    }
  }
  // Guards against a run in which nearly all commands are refused and the comparisons prove
  // little.
  expect(trades).toBeGreaterThan(10);
});

test('a look at longer candles leaves the bars of trades and of the position as they were', () => {
  const minutes = randomCandles(randomNumbers(1), 600, 0.4);
  const hours = join(minutes, every(3600));
  const order = { kind: 'order', marketPrice: 100, side: 'long', type: 'market', qty: 1, leverage: 1 } as const;
  let session = newPracticeSession(newPracticeAccount(), 130);
  // A change of list puts a clone in place of the account, so commands must go to the one returned
  // last.
  function go(bar: number, candles: readonly Candle[]) {
    session = syncPracticeSession(session, bar, candles);
    return session.account;
  }
  applyPracticeCommand(go(130, minutes), { ...order, bar: 130 });
  applyPracticeCommand(go(140, minutes), { kind: 'closePart', portion: 0.5, bar: 140, marketPrice: 100 });
  go(2, hours);
  applyPracticeCommand(go(185, minutes), { kind: 'close', bar: 185, marketPrice: 100 });
  applyPracticeCommand(session.account, { ...order, bar: 185 });
  go(3, hours);
  const { trades, position } = go(240, minutes);
  // Half is closed at minute 140 and the rest at 185. Hour 2, which lies between, covers minutes
  // 120 to 179 and must not leave its own number behind.
  expect(trades.map(({ openedBar, closedBar }) => [openedBar, closedBar])).toEqual([
    [130, 140],
    [130, 185],
  ]);
  expect(position?.openedBar).toBe(185);
});

const dateOf = (text: string) => Date.parse(text) / 1000;

// A low counts only if it came after the bar already played. February ends on 1 March, so the week
// of 26 February brings news with a low on 2 March but not with one on 27 February. January must
// last its full 31 days, or its last day would be played twice.
test.each([
  { from: 'months', at: '2024-02-01', to: 'weeks', low: '2024-02-27', isSeen: false },
  { from: 'months', at: '2024-02-01', to: 'weeks', low: '2024-03-02', isSeen: true },
  { from: 'weeks', at: '2024-02-19', to: 'months', low: '2024-02-05', isSeen: false },
  { from: 'weeks', at: '2024-02-19', to: 'months', low: '2024-02-28', isSeen: true },
  { from: 'months', at: '2024-01-01', to: 'days', low: '2024-01-31', isSeen: false },
] as const)('a change from $from (played up to $at) to $to still plays the low of $low: $isSeen', (change) => {
  const monday = dateOf('2024-01-01');
  const days = Array.from({ length: 121 }, (_, day): Candle => {
    const time = monday + day * DAY;
    return { time, open: 100, high: 101, low: time === dateOf(change.low) ? 90 : 99, close: 100, volume: 1 };
  });
  // Time 0 was a Thursday, so weeks are counted from a Monday instead.
  const weeks = join(days, (time) => monday + every(7 * DAY)(time - monday));
  const months = join(days, (time) => dateOf(new Date(time * 1000).toISOString().slice(0, 7)));
  const lists = { days, weeks, months };
  const [from, to] = [lists[change.from], lists[change.to]];
  const bar = lastBarAt(from, dateOf(change.at));

  let session = syncPracticeSession(newPracticeSession(newPracticeAccount(), bar), bar, from);
  const order = { kind: 'order', bar, marketPrice: 100, side: 'long', qty: 1, leverage: 1 } as const;
  // Two probes for the same low: 90 reaches both the stop loss at 95 and the limit at 92, while
  // the usual 99 reaches neither.
  applyPracticeCommand(session.account, { ...order, type: 'market', sl: 95 });
  applyPracticeCommand(session.account, { ...order, type: 'limit', price: 92 });
  // The two orders are not in `commands`, so the cursor may only go forward; playing a leg again
  // would lose them.
  for (let cursor = lastBarAt(to, dateOf(change.at)); cursor < to.length; cursor += 1) {
    session = syncPracticeSession(session, cursor, to);
  }
  expect(session.account.trades.map(({ exit }) => exit)).toEqual(change.isSeen ? [95] : []);
  expect(session.account.orders[1]?.status).toBe(change.isSeen ? 'filled' : 'pending');
});
