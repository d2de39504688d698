/*
 * Checks how liveResult carries the last known figures over to a new price.
 */
import { expect, test } from 'vitest';
import { samplePosition } from '#records/samplePosition';
import { liveResult } from './liveResult';

// The first row adds 50 to the sample's 50, so its percentage doubles from 1.67 to 3.34. In the
// last, 50.2 is over ten times 0.2.
test.each([
  ['a long earns from a rise', {}, 60_200, 100, 3.34],
  ['a long loses from a fall', {}, 59_900, -50, -1.67],
  ['a short earns from a fall', { direction: 'short', upnl_usd: '-50', upnl_pct: '-1.67' }, 59_900, 50, 1.67],
  ['less than a cent lost is no loss in percent either', {}, 59_999.999, -0, -0],
  ['without a price the last known figures stay', {}, null, 50, 1.67],
  ['a percentage that was too small is not scaled up', { upnl_usd: '0.2', upnl_pct: '0.01' }, 60_200, 50.2, null],
] as const)('%s', (_, part, mark, usd, percent) => {
  const live = liveResult({ ...samplePosition, ...part }, mark);
  // `toBe` tells -0 from 0.
  expect(live.usd).toBe(usd);
  expect(live.percent).toEqual(percent === null ? null : expect.closeTo(percent, 6));
});
