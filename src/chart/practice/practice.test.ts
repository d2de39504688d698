// @vitest-environment happy-dom
import { beforeEach, expect, test } from 'vitest';
import { tradeAlongReplay } from '#chart-tools/practice/tradeAlongReplay';
import type { PriceLine } from '#charting/PriceLines';
import { practiceStore } from '#core/stores/practiceStore';
import { replayStore } from '#core/stores/replayStore';
import { practiceLines } from './practiceLines';
import { practiceMarks } from './practiceMarks';

const practice = () => practiceStore.getState();
const replay = () => replayStore.getState();

/** Bars at 100, of which the third goes up to 110. */
const candles = Array.from({ length: 20 }, (_, bar) => {
  // Bar 2 is the only one in which a price above 100 can be reached.
  const high = bar === 2 ? 110 : 100;
  return { time: bar * 900, open: 100, high, low: 100, close: 100, volume: 1 };
});

/**
 * Reads the stores anew at each call, as the chart does after a change, so a drop is tested on the
 * lines that the previous drop left behind.
 */
function lines(): readonly PriceLine[] {
  const { account, draftEntry: entry, draftSl: sl, draftTp: tp } = practice();
  return account ? practiceLines(account, { entry, sl, tp }, 'Entry') : [];
}
const written = () => lines().map(({ title, price, drop }) => `${title} ${price}${drop ? '' : ' fixed'}`);
/**
 * Gives the engine's answer, or undefined if the line is missing or fixed. When several lines have
 * the same title, the first one is used.
 */
const drop = (title: string, price: number) =>
  lines()
    .find((line) => line.title === title)
    ?.drop?.(price);

const place = (type: 'market' | 'limit' | 'stop', exits: { sl?: number; tp?: number; price?: number } = {}) =>
  practice().order({ side: 'long', type, qty: 1, leverage: 10, bar: replay().cursor, marketPrice: 100, ...exits });

// The stores are shared by all tests, so the replay of the previous test is ended before a new one
// starts at bar 0.
beforeEach(() => {
  replay().exit();
  replay().enter('utama', 'BTCUSDT', { tf: '15', exchange: 'bybit', candles }, 0);
  tradeAlongReplay();
});

test('draft prices are lines that can be dragged, until an order is waiting', () => {
  // There is no line for the take profit, which has no draft price.
  practice().setDraft({ sl: 99, entry: 99.5 });
  expect(written()).toEqual(['Order 99.5', 'SL 99']);
  expect(drop('SL', 98)).toBe(true);
  expect(practice()).toMatchObject({ draftSl: 98, draftEntry: 99.5 });
  // The drafts give way to the lines of the waiting order.
  place('limit', { price: 95 });
  expect(written()).toEqual(['Limit L 95']);
});

test('an order and its exits can be dragged to where the engine allows it', () => {
  place('limit', { price: 95, sl: 90, tp: 105 });
  place('stop', { price: 120 });
  expect(written()).toEqual(['Limit L 95', 'SL 90', 'TP 105', 'Stop L 120']);
  // The drops run in this order and build on each other. With the market at 100, a long limit may
  // go to 94 but not to 101. After that a stop loss of 96 is above the order's new price of 94 and
  // is refused, while 91 is below it.
  expect([drop('Limit L', 101), drop('Limit L', 94), drop('SL', 96), drop('SL', 91), drop('TP', 106)]).toEqual([
    false,
    true,
    false,
    true,
    true,
  ]);
  expect(written()).toEqual(['Limit L 94', 'SL 91', 'TP 106', 'Stop L 120']);
});

test('only the exits of a position can be dragged, and not past the price', () => {
  place('market', { tp: 130 });
  expect(written()).toEqual(['TP 130', 'Entry 100 fixed', 'Liq 90.5 fixed']);
  // The order had no stop loss, so one is set here to have a line to drag.
  practice().setSlTp(0, 95, 130, 100);
  // The price is 100 and the position is long, so its stop loss must stay below 100 and its take
  // profit above.
  expect([drop('SL', 101), drop('SL', 96), drop('TP', 99), drop('TP', 120)]).toEqual([false, true, false, true]);
  expect(written()).toEqual(['SL 96', 'TP 120', 'Entry 100 fixed', 'Liq 90.5 fixed']);
});

test('each position has a mark where it was opened, and one where it was closed', () => {
  place('market', { tp: 110 });
  // These four steps pass bar 2, whose high of 110 closes the first position at its take profit.
  // The second one is then opened at bar 4 and stays open.
  replay().step(4);
  place('market');
  const { account } = practice();
  const marks = account && practiceMarks(account, candles);
  expect(marks?.map(({ time, text, isAbove }) => [time / 900, text, isAbove])).toEqual([
    [0, 'L', false],
    [2, 'TP', true],
    [4, 'L', false],
  ]);
});
