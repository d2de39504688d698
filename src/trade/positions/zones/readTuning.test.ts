import { expect, test } from 'vitest';
import { readTuning } from './readTuning';

const BLANK = { leverage: '', hours: '', ratios: '', waitsForWick: true };

test.each([
  [{}, { wick_filter: true }],
  [{ waitsForWick: false, leverage: ' ' }, { wick_filter: false }],
  [
    { leverage: '125', hours: '1.9', ratios: ' 1:2+1:3 ' },
    { leverage: 125, expire_hours: 1, rr: '1:2+1:3' },
  ],
  [
    { leverage: '10x', hours: '1000' },
    { leverage: 10, expire_hours: 1000 },
  ],
])('%j asks for %j', (typed, patch) => {
  const read = readTuning({ ...BLANK, ...typed });
  expect(read).toEqual({ wrong: null, patch: { wick_filter: true, ...patch } });
});

test.each([
  [{ leverage: '0' }, 'leverage'],
  [{ leverage: '126' }, 'leverage'],
  [{ leverage: 'x' }, 'leverage'],
  [{ hours: '0' }, 'hours'],
  [{ hours: '-5' }, 'hours'],
  [{ hours: '65,000' }, 'hours'],
  [{ hours: '1.000', leverage: '5' }, 'hours'],
])('%j is not understood', (typed, wrong) => {
  expect(readTuning({ ...BLANK, ...typed })).toEqual({ wrong });
});
