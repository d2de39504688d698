import { describe } from 'vitest';
import { DAY } from '#base/durations';
import { toDecimalText } from '#records/units';
import { USUAL_DCA, USUAL_GRID } from '#records/usualBots';
import { PAIRS, type Pair } from '#service/prices/pairs';
import { measuredService } from './measuredService';

const { ask, control, measure, signInAnew } = await measuredService();

const LARGEST = [...PAIRS].sort((a, b) => b.dailyMillions - a.dailyMillions).slice(0, 10);

/** Settings of a grid around the price, as wide as the pair moves within `days`. */
async function gridOn(pair: Pair, days = 1.5, count = 20) {
  const { last_price } = await ask(`/markets/pair/${pair.symbol}`);
  const level = (share: number) => toDecimalText(Number(last_price) * share, pair.priceDecimals);
  const width = pair.dailyMove * days;
  const range = { range_low: level(1 - width), range_high: level(1 + width), grid_count: count };
  return { ...USUAL_GRID, ...range, pair: pair.symbol, capital: '380', leverage: 20 };
}

let day = 0;

/** Signs in a user with two grids on each of the largest coins and nothing else, on a day without cached prices. */
async function runGrids(): Promise<void> {
  day += 1;
  await signInAnew('new', Date.now() + day * DAY * 1000);
  const key = { exchange: 'bybit', mode: 'live', api_key: 'a-live-key', api_secret: 'secret', passphrase: null };
  await ask('/profile/api-credentials', key);
  for (const pair of [...LARGEST, ...LARGEST]) {
    const { id } = await ask('/grid/deploy', await gridOn(pair));
    await ask(`/grid/${id}/activate`, {}, 'PATCH');
  }
}

let tested = 0;

/** Backtests a bot over the last 30 days of a pair. Returns the longest time that another answer took meanwhile. */
async function backtest(kind: 'grid' | 'dca'): Promise<number> {
  const pair = PAIRS[tested++ % PAIRS.length] ?? PAIRS[0];
  if (!pair) return 0;
  const settings = kind === 'grid' ? await gridOn(pair, 5, 50) : { ...USUAL_DCA, pair: pair.symbol };
  const job = await ask('/backtest/run', {
    ...settings,
    ...settings.breaker,
    strategy_type: kind,
    period_days: 30,
  });
  let [isDone, longest] = [false, 0];
  while (!isDone) {
    const start = performance.now();
    const { status } = await ask(`/backtest/${job.job_id}`);
    longest = Math.max(longest, performance.now() - start);
    isDone = status === 'done';
    if (status === 'failed') throw new Error('The backtest failed');
  }
  return longest;
}

describe('bots on the local exchange', () => {
  measure(
    'the first answer after a day of 20 grids',
    100,
    () => ask('/grid'),
    async () => {
      await runGrids();
      await control({ do: 'moveClock', ms: DAY * 1000 });
    },
  );
  for (const kind of ['grid', 'dca'] as const) {
    measure(`a ${kind} backtest of 30 days`, 1000, async () => void (await backtest(kind)));
    measure(`another answer during a ${kind} backtest`, 50, () => backtest(kind));
  }
});
