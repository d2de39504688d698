import { bench, describe } from 'vitest';
import { newPaperAccount } from '#engines/practice/paperAccount';
import { placePaperOrder } from '#engines/practice/paperOrders';
import { processPaperBars } from '#engines/practice/processPaperBar';

const candles = Array.from({ length: 40_000 }, (_, bar) => {
  const close = 100 + Math.sin(bar / 50);
  return { time: bar * 60, open: close, high: close + 0.1, low: close - 0.1, close, volume: 1 };
});

/** A position and ten orders that no candle reaches, so that each run finds the same account. */
const account = newPaperAccount();
const order = { side: 'long', qty: 1, leverage: 10, bar: -1, hargaSekarang: 100 } as const;
placePaperOrder(account, { ...order, type: 'market', sl: 95, tp: 110 });
for (let price = 80; price < 90; price += 1) placePaperOrder(account, { ...order, type: 'limit', price });

/** Plays one stretch of the history after the other, and tells the median in milliseconds. */
function benchBars(count: number, tell: (median: number) => void): void {
  let times: number[] = [];
  let after = -1;
  const playNext = () => {
    const start = performance.now();
    processPaperBars(account, candles, after, after + count);
    times.push(performance.now() - start);
    after = after + count < candles.length - 1 ? after + count : -1;
  };
  bench(`${count} bars`, playNext, {
    setup() {
      times = [];
    },
    teardown(_task, mode) {
      if (mode === 'run') tell(times.sort((one, other) => one - other)[times.length >> 1] ?? Number.NaN);
    },
  });
}

describe('practice trading plays bars with a position and ten orders', () => {
  let ofThousand = Number.NaN;
  benchBars(1000, (median) => {
    ofThousand = median;
    console.log(`1,000 bars take ${median.toFixed(3)} ms (goal: less than 1.6 ms)`);
  });
  benchBars(40_000, (median) => {
    console.log(`40,000 bars take ${(median / ofThousand).toFixed(1)} times as long (goal: at most 45 times)`);
  });
});
