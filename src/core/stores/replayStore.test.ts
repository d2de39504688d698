/*
 * Checks where the replay store puts its cursor when a replay plays, ends, changes bars or passes
 * to another chart. Each test begins with ten 15-minute bars owned by `kedua` and calls the store
 * directly. Playing from the last bar also needs a practice account without commands, since the
 * store otherwise refuses to start over.
 */
import { beforeEach, expect, test } from 'vitest';
import { type ReplayHistory, replayStore } from './replayStore';

const replay = () => replayStore.getState();

const START = Date.UTC(2026, 0, 1) / 1000;
/** Bars of `minutes` each. The first one begins `from` minutes after the start of the year. */
const bars = (count: number, minutes = 15, from = 0): ReplayHistory => ({
  tf: '15',
  exchange: 'bybit',
  candles: Array.from({ length: count }, (_, bar) => {
    const price = 100 + bar;
    // The spacing of these times sets a bar's length: the store hands `barEnd` the candles alone,
    // so `tf` can stay '15' for hourly bars.
    return { time: START + (from + bar * minutes) * 60, open: price, high: price, low: price, close: price, volume: 1 };
  }),
});
/** The time at the cursor, in minutes since the start of the year. */
const shown = () => ((replay().cursorTime ?? Number.NaN) - START) / 60;

beforeEach(() => {
  // Replaces the whole state, so that a speed set by an earlier test is gone too.
  replayStore.setState(replayStore.getInitialState(), true);
  replay().enter('kedua', 'BTCUSDT', bars(10));
});

test('a replay begins paused on its last bar, and only its speed is kept afterwards', () => {
  expect(replay()).toMatchObject({ active: true, playing: false, cursor: 9, total: 10, owner: 'kedua' });
  replay().setSpeed(4);
  replay().askToTakeOver('utama');
  replay().exit();
  expect(replay()).toEqual({ ...replayStore.getInitialState(), speed: 4 });
});

test('playing from the end starts over, and stops at the end', () => {
  replay().togglePlay();
  expect(replay()).toMatchObject({ playing: true, cursor: 0 });
  replay().step(8);
  expect(replay()).toMatchObject({ playing: true, cursor: 8 });
  replay().step(1);
  expect(replay()).toMatchObject({ playing: false, cursor: 9 });
});

test('the cursor stays within the bars', () => {
  replay().setCursor(-3);
  expect(replay().cursor).toBe(0);
  replay().setCursor(30);
  expect(replay().cursor).toBe(9);
  replay().exit();
  replay().setCursor(2);
  replay().step(2);
  replay().play();
  // With no bars the index is limited to -1 and then raised to 0, and `play` needs an active
  // replay.
  expect(replay()).toEqual(replayStore.getInitialState());
});

// First row: hourly bar 2 closes at minute 180, and the last quarter-hour closed by then opens at
// 165. Second row: bar 6 closes at 105, so the hour that opened at 60 is unfinished and the one
// from 0 is shown.
test.each([
  ['finer bars go on where the shown one closed', 60, 2, bars(100, 15), 165],
  ['of coarser bars the one that it lies in stays hidden', 15, 6, bars(10, 60), 0],
  ['a coarser bar that has just closed is shown', 15, 7, bars(10, 60), 60],
  ['without bars that old it stays where it is', 15, 2, bars(5, 15, 600), 30],
])('after a change of bars: %s', (_, minutes, cursor, next, minute) => {
  replay().enter('utama', 'BTCUSDT', bars(20, minutes), cursor);
  replay().changeHistory(next);
  expect(shown()).toBe(minute);
});

test('a chart that takes over the replay shows no later bar, and one without bars changes nothing', () => {
  replay().setCursor(5);
  replay().play();
  replay().askToTakeOver('utama');
  replay().handOver(null);
  expect(replay()).toMatchObject({ owner: 'kedua', playing: true, cursor: 5, newOwner: null });
  replay().askToTakeOver('utama');
  replay().handOver(bars(100, 5));
  // Bar 5 closes at minute 90, as does the 5-minute bar 17, which opens at 85.
  expect(replay()).toMatchObject({ owner: 'utama', playing: false, cursor: 17, total: 100, newOwner: null });
  expect(shown()).toBe(85);
});
