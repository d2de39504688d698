/*
 * Checks which patch readTuning builds from the typed fields and which field it rejects, with 125
 * as the highest leverage. The cases sit on the edges: 125 passes and 126 fails, 1.9 hours become
 * 1 and 0.9 fails.
 */
import { expect, test } from 'vitest';
import { readTuning } from './readTuning';

const BLANK = { leverage: null, hours: null, ratios: '', waitsForWick: true };

test.each([
  [{}, { wick_filter: true }],
  [{ waitsForWick: false }, { wick_filter: false }],
  [
    { leverage: 125, hours: 1.9, ratios: ' 1:2+1:3 ' },
    { leverage: 125, expire_hours: 1, rr: '1:2+1:3' },
  ],
])('the fields %j send %j', (typed, patch) => {
  const read = readTuning({ ...BLANK, ...typed }, 125);
  // A case's own wick_filter comes last and overrides the default true.
  expect(read).toEqual({ wrong: null, patch: { wick_filter: true, ...patch } });
});

test.each([
  [{ leverage: 0 }, 'leverage'],
  [{ leverage: 126 }, 'leverage'],
  [{ leverage: 'unclear' }, 'leverage'],
  [{ hours: 0.9 }, 'hours'],
  [{ hours: 'unclear', leverage: 5 }, 'hours'],
] as const)('%j is not understood', (typed, wrong) => {
  expect(readTuning({ ...BLANK, ...typed }, 125)).toEqual({ wrong });
});
