/*
 * Checks which session an hour belongs to, and which bands come out of a list of bars. bandsOf
 * builds the bars and a real chart space, runs sessionBands, and also reports which bars were
 * read. With its defaults a bar is one hour and 10 px wide, so bar n covers 10n to 10n + 10 and
 * expected pixels can be worked out from the hours.
 */
import { expect, test } from 'vitest';
import { createSpace } from '#engines/createSpace';
import { sessionBands } from './paintSessions';
import { SESSIONS, sessionAt } from './tradingSessions';

const HOUR = 3600;
/**
 * Months count from zero in Date.UTC, so 4 is May. The result is in seconds, like the times of
 * bars.
 */
const at = (hour: number, minute = 0) => Date.UTC(2026, 4, 14, hour, minute) / 1000;

test.each([
  [at(7, 30), 'Tokyo'],
  [at(8), 'London'],
  [at(23, 59), 'NewYork'],
])('%i belongs to %s', (time, name) => {
  expect(sessionAt(time)?.name).toBe(name);
});

/** Bars from 00:00 on, 10 px each, with the first one's middle at `firstX`. */
function bandsOf(names: string, { count = 48, interval = HOUR, firstX = 5, barWidth = 10, width = 480 } = {}) {
  const bars = Array.from({ length: count }, (_, index) => ({ time: at(0) + index * interval }));
  const read: number[] = [];
  // Notes each access by index. A proxy gets array indexes as strings, and the pattern keeps
  // `length` and method names out of the count.
  const watched = new Proxy(bars, {
    get(list, index) {
      if (typeof index === 'string' && /^\d+$/.test(index)) read.push(Number(index));
      return Reflect.get(list, index);
    },
  });
  const space = createSpace({ width, height: 300, barWidth, firstX, bars, interval, prices: [3, 2, 1] });
  // `names` is one string, such as 'Tokyo London', and is searched for each name.
  const shown = SESSIONS.filter(({ name }) => names.includes(name));
  const bands = sessionBands(space, watched, shown).map(({ session, left, right }) => [session.name, left, right]);
  return { bands, read };
}

test('neighbouring bars of a session form one band, and those of hidden sessions none', () => {
  expect(bandsOf('London').bands).toEqual([
    ['London', 80, 160],
    ['London', 320, 400],
  ]);
  expect(bandsOf('Tokyo London', { count: 12 }).bands).toEqual([
    ['Tokyo', 0, 80],
    ['London', 80, 120],
  ]);
  expect(bandsOf('Tokyo', { interval: 24 * HOUR }).bands).toEqual([['Tokyo', 0, 480]]);
});

test('bands end at the edges of the chart, and bars outside the view are not read', () => {
  // Bar 2402 has its middle at 5 - 24,020 + 24,020 = 5 and starts at 02:00. The last Tokyo bar in
  // view, at 07:00, is five bars further and ends at 60.
  const { bands, read } = bandsOf('Tokyo', { count: 40_000, firstX: 5 - 24_020, width: 100 });
  expect(bands).toEqual([['Tokyo', 0, 60]]);
  expect(read.length).toBeLessThan(20);
});

test('bands of less than half a pixel are left out', () => {
  // Eight London bars of 0.05 px make 0.4 px.
  expect(bandsOf('London', { barWidth: 0.05, firstX: 0 }).bands).toEqual([]);
});

test('a chart without bars has no bands', () => {
  expect(bandsOf('Tokyo London NewYork', { count: 0 }).bands).toEqual([]);
});
