/*
 * Checks how the texts of a signal form, typed or pasted, become a request or a refusal. Numbers
 * are read with the help of the market price, and without one an ambiguous number is refused, not
 * guessed. The sized order is passed in ready-made, so the tests can turn to the signal's own
 * rules: where it may begin, on which side its stop and targets lie, and what changes when it is
 * traded at once instead of waiting.
 */
import { expect, test } from 'vitest';
import { parseSignalText } from './parseSignalText';
import { plannedSignal } from './plannedSignal';
import { NEW_SIGNAL, type SignalForm } from './SignalForm';
import { withParsedSignal } from './withParsedSignal';

const LONG: SignalForm = { ...NEW_SIGNAL, dir: 'long', sigEntry: '100', sigSL: '95', sigTp1: '110', sigTp2: '105' };
/**
 * The single entry of 100 is still in this form, but the two ends of the range take precedence
 * over it.
 */
const RANGE: SignalForm = {
  ...LONG,
  sigEntryLo: '64000',
  sigEntryHi: '65000',
  sigSL: '63000',
  sigTp1: '66000',
  sigTp2: '',
};
const SHORT_RANGE: SignalForm = { ...RANGE, dir: 'short', sigSL: '66000', sigTp1: '63000' };

const ORDER = { leverage: 10, roundedQty: 10, wholeQty: 10, step: null, refusal: null };
/**
 * A `livePrice` of 0 means that no market price is known, so tests that leave it out also show
 * what is accepted without one.
 */
const plan = (form: SignalForm, livePrice = 0, order: Parameters<typeof plannedSignal>[2] = ORDER) =>
  plannedSignal(form, 'BTCUSDT', order, { waitsFor: null }, livePrice);

test('the request for a signal holds the values of its form', () => {
  expect(plan(LONG).request).toEqual({
    mode: 'pending',
    symbol: 'BTCUSDT',
    direction: 'BUY',
    entry: 100,
    sl: 95,
    tps: [110, 105],
    band_mode: 'limit_zone',
    leverage: 10,
    tf: 'H1',
    wick_filter: true,
    expire_hours: 8,
  });
  // A signal traded at once has no `band_mode`, `tf`, `wick_filter` or `expire_hours`, and the
  // comparison as a whole would notice one.
  const atOnce = { mode: 'one-shot', entry: 100, sl: 95, tps: [110, 105], leverage: 10 };
  expect(plan({ ...LONG, signalKind: 'oneshot' }, 100).request).toEqual({
    ...atOnce,
    symbol: 'BTCUSDT',
    direction: 'BUY',
  });
});

const ZONE = { band_mode: 'limit_zone', zone_low_override: 64000, zone_high_override: 65000, wick_filter: true };

test.each<[string, SignalForm, object]>([
  ['a long waits in its whole range, from above', RANGE, { entry: 65000, ...ZONE }],
  ['a short waits in its whole range, from below', SHORT_RANGE, { entry: 64000, ...ZONE }],
  ['a range at its middle', { ...RANGE, sigRangeMode: 'avg' }, { entry: 64500, wick_filter: false }],
  ['a range at both ends', { ...RANGE, sigRangeMode: 'split' }, { split_entries: [64000, 65000], wick_filter: false }],
  ['a tolerance', { ...LONG, signalBand: 'symmetric', sigTolerance: '0,5' }, { tolerance_pct: 0.5 }],
  ['a lone second target', { ...LONG, sigTp1: '' }, { tps: [105] }],
])('%s', (_, form, request) => {
  expect(plan(form).request).toMatchObject(request);
});

// "6,500" may be 6500 or 6.5, and no market price is given to decide. Each row spoils a valid
// form, and an unclear second target is enough to stop the whole signal.
test.each<[string, Partial<SignalForm>]>([
  ['ui.unclearNumber', { sigEntry: '6,500' }],
  ['ui.unclearNumber', { sigTp2: '6,500' }],
  ['ui.unclearNumber', { sigEntryLo: '64', sigEntryHi: '6,500' }],
  ['ui.unclearNumber', { signalBand: 'symmetric', sigTolerance: '1,000' }],
  ['orderPanel.signalNeedsEntry', { sigEntry: ' ' }],
  ['orderPanel.valNoSl', { sigSL: '' }],
  ['orderPanel.signalNeedsTarget', { sigTp1: '', sigTp2: '' }],
  ['orderPanel.valSlDirLong', { sigSL: '101' }],
  ['orderPanel.valSlDirShort', { dir: 'short' }],
])('%s: nothing is sent', (key, fields) => {
  expect(plan({ ...LONG, ...fields })).toMatchObject({ refusal: { key }, request: null, question: null });
});

const AROUND: Partial<SignalForm> = { signalBand: 'symmetric' };

// Near 85,256 the comma of "85,000" separates thousands, while near 14.3 that of "13,850" is a
// decimal comma. At 138 the text "145,810" stays open: 145.81, or 145 and 810.
test.each<[string, number, object]>([
  [
    'BTC long entry 85,000 - 84,500 SL 83,000.50 TP 86,000, 87,000',
    85_256,
    { stop: 83_000.5, targets: [86_000, 87_000] },
  ],
  ['BTC long entry 85,000 SL 83,000 TP 86000,87000', 85_256, { entry: 85_000, targets: [86_000, 87_000] }],
  ['AVAX long entry 13,850 SL 13,1 TP 14,9', 14.3, { entry: 13.85, stop: 13.1, targets: [14.9] }],
  // One target or two.
  ['SOL long entry 138 SL 130 TP 145,810', 138, { refusal: { key: 'ui.unclearNumber', values: { text: '145,810' } } }],
  [
    'BTC long entry 85,000 SL 83,000 TP 86,000',
    0,
    { refusal: { key: 'ui.unclearNumber', values: { text: '85,000' } } },
  ],
])('the market price shows what the comma means: %s, at %d', (text, livePrice, levels) => {
  expect(plan(withParsedSignal(LONG, parseSignalText(text)), livePrice)).toMatchObject(levels);
});

// The refusal names the price that the stop must lie beyond, and a stop exactly on it is refused,
// like 95 at 5% below 100. With a tolerance around both entries the lower one counts: 64000 ×
// 0.995 = 63680. The middle of the range is one price, 64500, so a stop at 64200 is accepted
// there.
test.each<[string, SignalForm, string | null]>([
  ['a long range', { ...RANGE, sigSL: '64500' }, '64000'],
  ['a long range, just beyond', { ...RANGE, sigSL: '63999' }, null],
  ['a short range', { ...SHORT_RANGE, sigSL: '64500' }, '65000'],
  ['both entries of a range', { ...RANGE, sigRangeMode: 'split', sigSL: '64200' }, '64000'],
  ['the middle of a range', { ...RANGE, sigRangeMode: 'avg', sigSL: '64200' }, null],
  ['around an entry', { ...LONG, ...AROUND, sigSL: '99.6' }, '99.5'],
  ['around an entry, as typed', { ...LONG, ...AROUND, sigTolerance: '5' }, '95'],
  ['around both entries', { ...RANGE, ...AROUND, sigRangeMode: 'split', sigSL: '63700' }, '63680'],
  ['an entry', { ...LONG, sigSL: '99.6' }, null],
])('the stop lies beyond every price at which a signal may begin: %s', (_, form, price) => {
  expect(plan(form).refusal?.values?.price ?? null).toBe(price);
});

// A point is a decimal point, so "63.000" is 63, about a thousandth of the market. The refusal
// quotes the text as it was entered.
test.each<[string, Partial<SignalForm>]>([
  ['63.000', { sigSL: '63.000' }],
  ['6600000', { sigTp1: '6600000' }],
])('"%s" is no price where the market is at 64000', (text, fields) => {
  const unclear = { key: 'orderPanel.signalFarOff', values: { text, market: '64000' } };
  expect(plan({ ...RANGE, ...fields }, 64_000)).toMatchObject({ refusal: unclear, request: null });
});

// Counts and split digits can look like prices: "3 150" leaves a stray 150. The last row keeps the
// check from being too strict, as 0.00005 is more than four times the market and still passes.
test.each([
  ['AVAX short entry 20 sl 21 tp 19. TP1 & 2 close half', 20, '2'],
  ['AVAX short entry 20 sl 21, take profit in 3 parts', 0, '3'],
  ['ETH long entry 3 150, sl 3 050, tp 3 300', 3_120, '150'],
  ['DOGE long entry 0.2 sl 0.18 tp 0.25 1', 0.2, undefined],
  ['PEPE long entry 0.00001 sl 0.000009 tp 0.00005', 0.000011, undefined],
])('a number far from the market is no price of a pasted signal: %s, at %d', (text, livePrice, unclear) => {
  const form = withParsedSignal(LONG, parseSignalText(text));
  expect(plan(form, livePrice).refusal?.values?.text).toBe(unclear);
});

test.each<[string, Partial<SignalForm>, number]>([
  ['a long', {}, 94],
  ['a short', { dir: 'short', sigSL: '105', sigTp1: '90', sigTp2: '' }, 106],
])('%s whose stop the market has passed is not traded at once, but may wait', (_, fields, livePrice) => {
  const passed = { refusal: { key: 'orderPanel.valSlPassed' }, request: null };
  // At 94 a long traded now would open below its stop at 95. A waiting one opens near its entry,
  // so the price of today is no reason against it.
  expect(plan({ ...LONG, ...fields, signalKind: 'oneshot' }, livePrice)).toMatchObject(passed);
  expect(plan({ ...LONG, ...fields }, livePrice).refusal).toBeNull();
  const unpriced = { refusal: { key: 'orderPanel.valNoPrice' }, request: null };
  expect(plan({ ...LONG, ...fields, signalKind: 'oneshot' }, 0), 'without a price').toMatchObject(unpriced);
});

test('a size that the balance can’t carry refuses a signal that is traded now, but not one that waits', () => {
  const order = { ...ORDER, refusal: { key: 'orderPanel.marginExceedsBalance' } };
  expect(plan({ ...LONG, signalKind: 'oneshot' }, 100, order)).toMatchObject({ refusal: order.refusal, request: null });
  expect(plan(LONG, 100, order).refusal).toBeNull();
});

test('the smallest reward counts only targets on the right side, and the whole reward an equal share for each', () => {
  // With a distance of 5 to the stop, the targets 110 and 105 give rewards of 2 and 1. Half of the
  // 10 units counts for each, so the gain is 5 × 10 + 5 × 5 = 75.
  expect(plan(LONG)).toMatchObject({ leastReward: 1, rewardUsd: 75 });
  expect(plan({ ...LONG, sigTp1: '99', sigTp2: '' })).toMatchObject({ leastReward: null, rewardUsd: null });
});

test('a signal traded at once counts from the market price, and is refused if that has passed a target', () => {
  const now: SignalForm = { ...LONG, signalKind: 'oneshot', sigTp2: '' };
  // From 102 it is 8 to the target and 7 to the stop, yet the request still names the typed entry
  // of 100. At 110 the target is just reached, which already counts as passed.
  expect(plan(now, 102)).toMatchObject({ start: 102, leastReward: 8 / 7, request: { entry: 100 } });
  expect(plan(now, 110)).toMatchObject({ refusal: { key: 'orderPanel.valTpPassed' }, request: null });
});

test('a pasted text replaces the prices that it names, and keeps those that were typed beside it', () => {
  const read = (form: SignalForm, text: string) => withParsedSignal(form, parseSignalText(text));
  // The higher end comes first in the text and still lands in `sigEntryHi`. The text names one
  // target, so the old second one is emptied and can't be sent along with the new signal.
  const first = read({ ...LONG, sigTolerance: '0.7' }, 'BTCUSDT SHORT\nEntry 65000 - 64000\nSL 66000\nTP1 63000');
  expect(first).toMatchObject({ dir: 'short', sigEntryLo: '64000', sigEntryHi: '65000', sigTp1: '63000', sigTp2: '' });
  // A single entry has to empty the range, which would otherwise take precedence over it.
  // Direction and target aren't named here and stay as they were.
  const second = read(first, 'entry 119000 sl 11,450');
  const typed = { dir: 'short', sigTp1: '63000', sigTolerance: '0.7' };
  expect(second).toMatchObject({ ...typed, sigEntryLo: '', sigEntryHi: '', sigEntry: '119000', sigSL: '11,450' });
  expect(plan(second).refusal).toEqual({ key: 'ui.unclearNumber', values: { text: '11,450' } });
  expect(read(LONG, 'Good morning')).toEqual(LONG);
});
