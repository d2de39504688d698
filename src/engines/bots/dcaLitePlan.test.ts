/*
 * Checks the arithmetic of the lite plan by laying a few changed choices or facts over NEW_LITE
 * and one fixed set of facts. The expected numbers rest on the defaults in NEW_LITE, so a new
 * default there moves them. With five averaging orders and a volume scale of 1.4, a ladder costs 1
 * + 1 + 1.4 + 1.96 + 2.744 + 3.8416 = 11.9456 times its first buy.
 */
import { expect, test } from 'vitest';
import { toDcaBot } from './DcaBot';
import { type DcaLiteFacts, dcaLitePlan, fixLite, liteChoicesOf, NEW_LITE } from './dcaLitePlan';
import { wireDca } from './sampleBots';

const FACTS: DcaLiteFacts = {
  pair: 'ETHUSDT',
  exchange: 'bybit',
  price: 1000,
  mmr: null,
  minBuy: 5,
  balance: 280.5,
  free: 90,
};

test('the ladder spends exactly the capital', () => {
  const { settings, ladder, fault, shortfall } = dcaLitePlan(NEW_LITE, FACTS);
  // 100 / 11.9456 = 8.37, which is above the smallest buy of 5, so the plan has no fault.
  expect(settings.base).toBeCloseTo(8.37, 2);
  expect(ladder?.rows.map(({ devPct }) => devPct)).toEqual([3, 6, 9, 12, 15]);
  // The closeness check alone would also accept a sum slightly above the capital.
  expect(ladder?.modalMax).toBeLessThanOrEqual(100);
  expect(ladder?.modalMax).toBeCloseTo(100, 6);
  expect(fault).toBeNull();
  expect(shortfall).toEqual({ free: 90, need: 100 });
});

test('a short bot takes its profit below the price and averages above it', () => {
  const { levels } = dcaLitePlan({ ...NEW_LITE, direction: 'short', stopLossPct: 9 }, FACTS);
  // Finds the first level of a kind, so 'so' is the nearest averaging order. A missing level
  // becomes NaN, which fails the comparison.
  const priceOf = (kind: string) => levels.find((level) => level.kind === kind)?.price ?? Number.NaN;
  expect(priceOf('tp')).toBeCloseTo(940);
  expect(priceOf('so')).toBeCloseTo(1030);
  expect(priceOf('sl')).toBeCloseTo(priceOf('avg') * 1.09);
});

// At 2 % the stop at 980 comes before the first averaging order at 970. At 4 % that order fills,
// the average drops to 984.77 and the stop to 945.38, still above the next order at 940. At 9 %
// the last order at 850 fills before the stop.
test.each([
  [2, 980, { by: 'stopLoss', fills: 0 }],
  // The second averaging order lies 4.55 % below the average of the first two buys.
  [4, 945.38, { by: 'stopLoss', fills: 1 }],
  [9, 816.6, null],
])('a stop loss of %s percent ends a deal at %s dollars', (stopLossPct, price, early) => {
  const { risk } = dcaLitePlan({ ...NEW_LITE, stopLossPct }, FACTS);
  expect(risk.slPrice).toBeCloseTo(price, 1);
  expect(risk.earlyEnd && { by: risk.earlyEnd.by, fills: risk.earlyEnd.fills }).toEqual(early);
});

test.each([
  ['uses no more than the balance', {}, { balance: 55.9, minBuy: 4 }, { capital: 55, fault: null }],
  ['needs a first buy that the exchange takes', {}, { minBuy: 9 }, { capital: 100, fault: 'belowMinimum' }],
  [
    'is not created while its capital is unclear',
    { capital: 'unclear' } as const,
    {},
    { capital: 0, fault: 'noAmount' },
  ],
  ['waits until its pair is known', {}, { pair: undefined }, { capital: 100, fault: 'loading' }],
])('a new bot %s', (_, choices, facts, { capital, fault }) => {
  const plan = dcaLitePlan({ ...NEW_LITE, ...choices }, { ...FACTS, ...facts });
  expect({ capital: plan.settings.capital, fault: plan.fault }).toEqual({ capital, fault });
});

// A first buy of 20 needs 20 * 11.9456 = 238.9, so 239 at least. Room of 1 % rounds up to 250 and
// room of 25 % to 300, each cut to the whole dollars of the balance.
test.each([
  ['a single long deal', {}, 280.5, 250],
  ['a single long deal that takes the whole balance', {}, 240.5, 240],
  ['deals that may begin at a higher price', { cycles: true }, 1000, 300],
  ['a short deal, which buys more at a higher price', { direction: 'short' } as const, 1000, 300],
  ['repeated deals, as far as the balance goes', { cycles: true }, 280.5, 280],
])('a first buy that is too small names a capital that is enough for %s', (_, choices, balance, enough) => {
  const [lite, facts] = [
    { ...NEW_LITE, ...choices },
    { ...FACTS, minBuy: 20, balance },
  ];
  expect(dcaLitePlan(lite, facts)).toMatchObject({ fault: 'belowMinimum', enoughCapital: enough });
  expect(dcaLitePlan({ ...lite, capital: enough }, facts).fault).toBeNull();
  expect(dcaLitePlan({ ...lite, capital: 238 }, facts).fault).toBe('belowMinimum');
});

test('a form keeps its pair after the first change', () => {
  // From here on the choices hold a pair and an exchange, and these win over the facts.
  const chosen = { ...NEW_LITE, ...fixLite(NEW_LITE, dcaLitePlan(NEW_LITE, FACTS)) };
  expect(dcaLitePlan(chosen, { ...FACTS, pair: 'DOGEUSDT', exchange: 'okx' }).settings).toMatchObject({
    pair: 'ETHUSDT',
    exchange: 'bybit',
  });
});

test('a bot that is edited keeps its capital, whatever the balance', () => {
  const bot = toDcaBot({ ...wireDca, capital_lock: '3000', schedule_mode: 'interval', interval_minutes: 90 }, 0);
  // The balance of 10 has no say, because an existing bot brings its own upper limit: the larger
  // of 2000 and its lock of 3000.
  const { mostCapital, settings } = dcaLitePlan(liteChoicesOf(bot), { ...FACTS, balance: 10 });
  expect({ mostCapital, ...settings }).toMatchObject({
    mostCapital: 3000,
    capital: 3000,
    cycles: true,
    reenters: true,
    intervalMinutes: 90,
  });
});
