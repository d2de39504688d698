import { bench, describe } from 'vitest';
import { newPracticeAccount } from '#engines/practice/practiceAccount';
import { acceptPracticeOrder } from '#engines/practice/practiceOrders';
import { processPracticeBars } from '#engines/practice/processPracticeBar';
import { median } from './median';

const candles = Array.from({ length: 40_000 }, (_, bar) => {
  const close = 100 + Math.sin(bar / 50);
  return { time: bar * 60, open: close, high: close + 0.1, low: close - 0.1, close, volume: 1 };
});

/** A position and ten orders that no candle reaches, so that each run starts with the same account. */
const account = newPracticeAccount();
const order = { side: 'long', qty: 1, leverage: 10, bar: -1, marketPrice: 100 } as const;
acceptPracticeOrder(account, { ...order, type: 'market', sl: 95, tp: 110 });
for (let price = 80; price < 90; price += 1) acceptPracticeOrder(account, { ...order, type: 'limit', price });

/** Milliseconds to play `count` bars after the given one. */
function play(after: number, count: number): number {
  const start = performance.now();
  processPracticeBars(account, candles, after, after + count);
  return performance.now() - start;
}

describe('practice trading plays bars with a position and ten orders', () => {
  let ofThousand: number[] = [];
  let ofAll: number[] = [];

  // In turns, because the speed of the machine may change between two long measurements.
  const playTwice = () => {
    for (let after = -1; after < candles.length - 1; after += 1000) ofThousand.push(play(after, 1000));
    ofAll.push(play(-1, candles.length));
  };

  bench('40,000 bars, by the thousand and at once', playTwice, {
    setup() {
      [ofThousand, ofAll] = [[], []];
    },
    teardown(_task, mode) {
      if (mode !== 'run') return;
      const [thousand, all] = [median(ofThousand), median(ofAll)];
      console.log(`1,000 bars take ${thousand.toFixed(3)} ms (goal: less than 1.6 ms)`);
      console.log(`40,000 bars take ${(all / thousand).toFixed(1)} times as long (goal: at most 45 times)`);
    },
  });
});
