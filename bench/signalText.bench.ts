/*
 * Times the signal parser on about 10,000 characters of repeated noise followed by one real
 * signal, with a benchmark for each noise. A run that misses the stop loss throws, so a fast wrong
 * answer cannot count.
 */
import { bench, describe } from 'vitest';
import { parseSignalText } from '#engines/orders/parseSignalText';
import { median } from './median';

const LENGTH = 10_000;
const GOAL_MS = 16;
const SIGNAL = '\n\nBTCUSDT LONG\nEntry 65000 - 64000\nSL 63000\nTP1 66000';

/** Texts that make the patterns start a match again and again. */
const NOISES = ['long', 'entry ', 'entry 1 - ', 'buy a ', 'tp ', 'tp\n', 'sl:', '1.', '1,', ' \n', 'USD', '$A '];

describe('a signal at the end of 10,000 characters is read', () => {
  for (const noise of NOISES) {
    const name = JSON.stringify(noise);
    // `repeat` drops the fraction of its count: `entry ` has 6 characters, so it comes 1666 times
    // and fills 9996.
    const text = noise.repeat(LENGTH / noise.length) + SIGNAL;
    const times: number[] = [];
    const read = () => {
      const start = performance.now();
      if (parseSignalText(text).stop !== '63000') throw new Error(`the signal behind ${name} is not found`);
      times.push(performance.now() - start);
    };
    bench(name, read, {
      time: 200,
      teardown(_task, mode) {
        if (mode === 'run') console.log(`${name}: ${median(times).toFixed(2)} ms (goal: less than ${GOAL_MS} ms)`);
      },
    });
  }
});
