/*
 * Plays random sessions on random candles and checks two things that must hold whatever the user
 * does. While no position is open, the balance equals the starting balance plus the results of all
 * trades. Replaying the logged commands also gives the same account as the live session had at the
 * sampled bars.
 */
import { expect, test } from 'vitest';
import { newPracticeAccount, type PracticeAccount } from './practiceAccount';
import { applyPracticeCommand, type PracticeCommand, rebuildPracticeAccount } from './practiceCommands';
import { processPracticeBar } from './processPracticeBar';
import { randomCandles, randomNumbers } from './randomCandles';

/** A random action of the user. The account refuses some of them. */
function randomCommand(
  random: () => number,
  bar: number,
  marketPrice: number,
  { seq }: PracticeAccount,
): PracticeCommand {
  const side = random() < 0.5 ? 'long' : 'short';
  // A positive percentage moves the price in the side's favour: with a price of 100, 2 gives 102
  // for a long and 98 for a short.
  const towards = (percent: number) => marketPrice * (1 + (side === 'long' ? percent : -percent) / 100);
  const [sl, tp] = [random() < 0.7 ? towards(-3 * random()) : null, random() < 0.7 ? towards(5 * random()) : null];
  // Orders and trades share one count, so the id may belong to no order, and it is `o0` while the
  // count is 0. Such commands are refused.
  const orderId = `o${Math.ceil(random() * seq)}`;
  const commands: PracticeCommand[] = [
    { kind: 'order', bar, marketPrice, side, type: 'market', qty: random(), leverage: 20, sl, tp },
    { kind: 'order', bar, marketPrice, side, type: 'limit', qty: random(), leverage: 5, price: towards(-random()) },
    { kind: 'order', bar, marketPrice, side, type: 'stop', qty: random(), leverage: 50, price: towards(random()) },
    { kind: 'close', bar, marketPrice },
    { kind: 'closePart', bar, marketPrice, portion: random() },
    { kind: 'sltp', bar, marketPrice, sl, tp },
    { kind: 'cancel', bar, orderId },
    { kind: 'moveOrder', bar, orderId, price: towards(-random()), marketPrice },
    { kind: 'sltpOrder', bar, orderId, sl: towards(-5), tp: null },
  ];
  return commands[Math.floor(random() * commands.length)] ?? { kind: 'close', bar, marketPrice };
}

test('random sessions: the balance equals the sum of results, and the log rebuilds the account at any bar', () => {
  let trades = 0;
  for (let seed = 1; seed <= 50; seed += 1) {
    const random = randomNumbers(seed);
    const candles = randomCandles(random, 300);
    const start = Math.floor(random() * 50);
    const account = newPracticeAccount({ saldoAwal: 5000 });
    const log: PracticeCommand[] = [];
    const seen: { readonly bar: number; readonly account: PracticeAccount }[] = [];

    for (const [bar, candle] of candles.entries()) {
      if (bar < start) continue;
      if (bar > start) processPracticeBar(account, candle, bar);
      while (random() < 0.4) {
        const command = randomCommand(random, bar, candle.close, account);
        // Refused commands change nothing, so the log can leave them out.
        if (applyPracticeCommand(account, command).ok) log.push(command);
      }
      // Taken after the bar's commands, and as a copy because the account keeps changing.
      if (random() < 0.05) seen.push({ bar, account: structuredClone(account) });
      // An open position's opening fee has left the balance but is in no trade yet, so the sums
      // only agree without one.
      if (!account.position) {
        const results = account.trades.reduce((sum, { pnl }) => sum + pnl, 5000);
        expect(account.balance).toBeCloseTo(results, 8);
      }
    }
    for (const { bar, account: then } of seen) {
      // Commands of the bar itself are included, since the snapshot was taken after them.
      const due = log.filter((command) => command.bar <= bar);
      expect(
        rebuildPracticeAccount({ account: newPracticeAccount({ saldoAwal: 5000 }), bar: -1 }, due, candles, bar),
      ).toEqual(then);
    }
    trades += account.trades.length;
  }
  // Makes sure the sessions really traded, as the checks above would also pass on idle accounts.
  expect(trades).toBeGreaterThan(500);
});
