/*
 * Checks at which price a toggled line is placed, and whether it goes to the draft, a waiting
 * order or the position. The tests share the real practice store, so the setup resets the wallet,
 * session, price and order type before each one. `toggle` builds new toggles for each call,
 * because they work on the state read at their creation.
 */
import { beforeEach, expect, test } from 'vitest';
import { practiceStore } from '#core/stores/practiceStore';
import type { Direction } from '#records/units';
import { practiceLineToggles } from './practiceLineToggles';

const practice = () => practiceStore.getState();
const toggle = (...args: Parameters<ReturnType<typeof practiceLineToggles>['toggle']>) =>
  practiceLineToggles().toggle(...args);

function place(type: 'market' | 'limit', side: Direction, price: number | null = null): void {
  practice().order({ bar: 0, side, type, qty: 1, price, sl: null, tp: null, leverage: 10, marketPrice: 100 });
}

beforeEach(() => {
  practice().resetWallet();
  practice().startSession(0);
  practice().setCursorPrice(100);
  practice().setOrderSettings({ tipeOrder: 'market' });
});

// From a price of 100, a long gets its stop 1% below (99), its target 2% above (102) and its entry
// 0.25% below (99.75). A short mirrors all three.
test.each([
  ['long', 99, 102, 99.75],
  ['short', 101, 98, 100.25],
] as const)('the lines of a %s draft are on the right side of the price', (side, sl, tp, entry) => {
  for (const line of ['sl', 'tp', 'limit'] as const) expect(toggle(line, side)).toBeNull();
  expect(practice()).toMatchObject({ draftSl: sl, draftTp: tp, draftEntry: entry, tipeOrder: 'limit' });
  for (const line of ['sl', 'tp', 'limit'] as const) toggle(line, side);
  expect(practice()).toMatchObject({ draftSl: null, draftTp: null, draftEntry: null, tipeOrder: 'market' });
});

// The order's price and side win over the market and the form: 90 plus 2% is 91.8, while the
// market price would give 102.
test('the lines of a waiting order are placed by its own price', () => {
  place('limit', 'long', 90);
  expect(toggle('tp', 'short')).toBeNull();
  expect(practiceLineToggles().order0).toMatchObject({ sl: null, tp: 91.8 });
  expect(practiceLineToggles().priceOf('tp')).toBe(91.8);
  expect(practice().draftTp).toBeNull();
});

test('a line belongs to the position before any order, and a refusal is passed on in words', () => {
  place('limit', 'short', 110);
  place('market', 'short');
  toggle('sl', 'long');
  expect(practice().account).toMatchObject({ position: { sl: 101, tp: null }, orders: [{ sl: null }, { sl: null }] });

  // At 105, the short's stop of 101 is on the wrong side. Placing a target sends that stop along
  // and is refused, whereas removing the stop sends null.
  practice().setCursorPrice(105);
  expect(toggle('tp')).toBe('SL ada di sisi yang salah dari harga sekarang.');
  expect(toggle('sl')).toBeNull();
  expect(practiceLineToggles().priceOf('sl')).toBeNull();
});

test('without a price no line is placed', () => {
  practice().setCursorPrice(0);
  for (const line of ['sl', 'tp', 'limit'] as const) expect(toggle(line, 'long')).toBeNull();
  expect(practice()).toMatchObject({ draftSl: null, draftTp: null, draftEntry: null, tipeOrder: 'market' });
});
