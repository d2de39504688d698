/*
 * Checks that indicator settings survive storage and bad input. Most tests pass stored data
 * through `readIndicatorConfig` and compare the entries, which must be usable whatever the text
 * holds. Others cover writing, the limits on typed numbers, adding a moving average and the levels
 * of an oscillator band.
 */
import { expect, test } from 'vitest';
import type { NumberSetting } from './Indicator';
import {
  addMaLine,
  type IndicatorConfig,
  readIndicatorConfig,
  settleNumber,
  writeIndicatorConfig,
} from './indicatorConfig';
import { INDICATORS } from './indicators';
import { bandLevels, hasBandFill } from './oscBands';

const read = (stored: unknown): IndicatorConfig => readIndicatorConfig(JSON.stringify(stored));
const settingsOf = (config: IndicatorConfig, key: string) => config[key]?.map(({ settings }) => settings);

// Covers nothing stored, broken JSON, JSON that is no object, and an object whose indicators have
// values of the wrong type.
test.each([[null], ['{'], ['[]'], ['7'], ['{"rsi":5,"ema":"x","bb":null}']])('%s gives the defaults', (text) => {
  const config = readIndicatorConfig(text);
  expect(Object.keys(config)).toEqual(INDICATORS.map(({ key }) => key));
  expect(settingsOf(config, 'macd')).toEqual([
    { fast: 12, slow: 26, signal: 9, colorLine: '#3b82f6', colorSignal: '#f97316' },
  ]);
  expect(config.ema).toMatchObject([{ id: 'ema1', settings: { period: 20, color: '#f5a623' } }]);
  expect(config.rsi?.[0]?.band).toEqual({ on: true, atas: 70, tengah: 50, bawah: 30 });
});

// Numbers out of range are moved to the nearest limit, while values of the wrong kind give the
// default. The line without an id is dropped whole, which is why its period reads 50 and not 9.
// `toString` checks that names inherited by every object do not count as choices.
test.each<[string, string, unknown, object]>([
  [
    'a single EMA, as older versions stored it',
    'ema',
    { period: 34, color: '#ff0000' },
    { id: 'ema1', settings: { period: 34, color: '#ff0000' } },
  ],
  ['lines without an id', 'sma', [{ period: 9, color: '#ff0000' }], { id: 'sma1', settings: { period: 50 } }],
  [
    'so many buckets that the chart would hang',
    'vp',
    { bucketCount: 1e9, opacity: 'x' },
    { settings: { bucketCount: 64, opacity: 0.4 } },
  ],
  ['numbers as texts', 'bb', { period: '30', stddev: '2.5' }, { settings: { period: 30, stddev: 2.5 } }],
  ['numbers that are none', 'atr', { period: 'NaN', color: 7 }, { settings: { period: 14, color: '#f59e0b' } }],
  ['a number below the least', 'atr', { period: -5 }, { settings: { period: 1 } }],
  ['an unknown choice', 'pivot', { variant: 'toString' }, { settings: { variant: 'classic' } }],
  ['an odd style', 'obv', { width: 40, lineStyle: 'wavy' }, { width: undefined, lineStyle: undefined }],
  [
    'a damaged band',
    'rsi',
    { band: { atas: '75', bawah: '' } },
    { band: { on: true, atas: 75, tengah: 50, bawah: null } },
  ],
  [
    'a level beyond all others',
    'cci',
    { band: { atas: 1e9, on: 0 } },
    { band: { on: false, atas: 100_000, bawah: -100 } },
  ],
])('reads %s', (_name, key, stored, expected) => expect(read({ [key]: stored })[key]).toMatchObject([expected]));

test('written settings read the same, and keep the fields of other versions', () => {
  const config = read({
    ema: [{ id: 'a', period: 9, color: '#00ff00', width: 3, lineStyle: 'dotted' }],
    rsi: { period: 7, smoothing: 'sma' },
    gone: 1,
  });
  // `smoothing` belongs to no setting but survives, because the entry keeps its stored record and
  // writing starts from that. `gone` names no indicator, so reading makes no entry for it.
  const text = writeIndicatorConfig(config);
  expect(JSON.parse(text)).toMatchObject({
    ema: [{ id: 'a', period: 9, width: 3 }],
    rsi: { period: 7, smoothing: 'sma' },
  });
  expect(JSON.parse(text)).not.toHaveProperty('gone');
  expect(settingsOf(readIndicatorConfig(text), 'rsi')).toEqual(settingsOf(config, 'rsi'));
});

// 0 and NaN give the fallback, and other numbers are cut to whole ones and limited. A setting with
// a `step`, such as `stddev`, keeps its fraction. The EMA period has no upper limit that would
// stop 800.
test.each([
  ['macd', 'fast', 0, 12],
  ['rsi', 'period', -3, 1],
  ['rsi', 'period', 9.7, 9],
  ['ema', 'period', 800, 800],
  ['vp', 'bucketCount', 100, 64],
  ['bb', 'stddev', 2.5, 2.5],
  ['bb', 'stddev', 0.1, 0.5],
  ['cci', 'period', Number.NaN, 20],
] as const)('%s: typing a %s of %d stores %d', (key, field, typed, stored) => {
  const fields: { readonly [field: string]: object } = INDICATORS.find((one) => one.key === key)?.settings ?? {};
  const setting = fields[field];
  const isNumber = (one: object | undefined): one is NumberSetting => one !== undefined && 'orElse' in one;
  // For an unknown field the left side is false, which equals no expected number, so a misspelt
  // row fails.
  expect(isNumber(setting) && settleNumber(setting, typed)).toBe(stored);
});

test('a new moving average copies the settings of the last one', () => {
  // Takes the second indicator, so this depends on the SMA's place in the list.
  const [, sma] = INDICATORS;
  if (!sma) throw new Error('no SMA');
  const lines = addMaLine(sma, readIndicatorConfig(null).sma ?? [], 1_700_000_000_000);
  // The id joins the key, the time in base 36 and the number of lines so far. That number keeps
  // two ids apart even if the time is the same.
  expect(lines.map(({ id }) => id)).toEqual(['sma1', `sma-${(1_700_000_000_000).toString(36)}-1`]);
  expect(lines[1]?.settings).toEqual({ period: 50, color: '#3b82f6' });
});

// Levels come from high to low, whichever field they are in, and nulls are left out while 0 counts
// as a level. A fill needs two different levels, so 5 and 5 have none.
test.each([
  [{ on: true, atas: 70, tengah: 50, bawah: 30 }, [70, 50, 30], true],
  [{ on: true, atas: 20, tengah: null, bawah: 80 }, [80, 20], true],
  [{ on: true, atas: null, tengah: 0, bawah: null }, [0], false],
  [{ on: true, atas: 5, tengah: null, bawah: 5 }, [5, 5], false],
  [{ on: false, atas: 70, tengah: 50, bawah: 30 }, [], false],
])('%o has the levels %o', (band, levels, isFilled) => {
  expect(bandLevels(band)).toEqual(levels);
  expect(hasBandFill(band)).toBe(isFilled);
});
