/*
 * Checks the way from a trade form to the request, and some helpers for balance, leverage,
 * quantity and pending orders. Most tests change a few fields of a default form and market, plan
 * the order and read prices, amounts, refusal and request from the one record that comes back. An
 * answer of the service is passed together with the draft it belongs to, so a helper plans twice:
 * once for the draft, then with the answer attached. A later group keeps one fixed answer for
 * changed orders, to show which amounts are worked out anew.
 */
import { describe, expect, test } from 'vitest';
import { samplePosition } from '#records/samplePosition';
import type { OrderPreview } from '#records/trading';
import { toDecimalText } from '#records/units';
import { countPendingLimits } from './countPendingLimits';
import { handyStep } from './handyStep';
import { leverageOptions } from './leverageOptions';
import { manualQtyMax } from './manualQtyMax';
import type { OrderTerms } from './OrderTerms';
import { type PlannedOrder, plannedOrder } from './plannedOrder';
import { NEW_TRADE, type TradeForm } from './TradeForm';
import type { TradeMarket } from './TradeMarket';
import { tradeBalance } from './tradeBalance';

/**
 * 1% of 1000 allows a loss of 10. With the entry at 200 and the stop at 190 that is a quantity of
 * 1, from which many numbers below follow.
 */
const TERMS: OrderTerms = {
  exchange: 'bybit',
  balance: 1000,
  risk: 0.01,
  leverage: 10,
  ceiling: null,
  positions: [],
  waitsFor: null,
};
const market: TradeMarket = { pair: 'SOLUSDT', terms: TERMS, livePrice: 200, range: 12 };
const by = (terms: Partial<OrderTerms>): TradeMarket => ({ ...market, terms: { ...TERMS, ...terms } });

type Changes = Partial<Omit<TradeForm, 'stop' | 'target' | 'size'>> & {
  readonly [Part in 'stop' | 'target' | 'size']?: Partial<TradeForm[Part]>;
};

/**
 * The three parts are merged one by one, because a plain spread would replace a whole part and
 * lose its other defaults.
 */
const form = ({ stop, target, size, ...rest }: Changes = {}): TradeForm => ({
  ...NEW_TRADE,
  direction: 'long',
  ...rest,
  stop: { ...NEW_TRADE.stop, price: 190, ...stop },
  target: { ...NEW_TRADE.target, ...target },
  size: { ...NEW_TRADE.size, ...size },
});

/** The planned order, with the service's answer to exactly this order. */
function planned(changes: Changes, answer?: OrderPreview, at = market): PlannedOrder {
  // The first pass finds the draft that the service would be asked about. An incomplete order has
  // none, and then the answer is dropped.
  const { draft } = plannedOrder(form(changes), at, null);
  return plannedOrder(form(changes), at, draft && answer ? { draft, answer } : null);
}

test('the risk at the stop decides the quantity, and what is shown is what is sent', () => {
  // 2% of 1000 is 20, and 20 over a distance of 10 gives 2. The target lies 3 × 10 above 200, the
  // gain is 2 × 30 and the margin 400 / 10.
  const order = planned({ size: { isAuto: true }, target: { isAuto: true, reward: 3 } }, undefined, by({ risk: 0.02 }));
  expect(order).toMatchObject({ stop: 190, target: 230, reward: 3, qty: '2.000000', riskUsd: 20, rewardUsd: 60 });
  expect(order).toMatchObject({ notional: 400, margin: 40, refusal: null });
  // Compared as a whole, so a playbook_id, tf or expire_hours that slips into this order fails the
  // test, too.
  expect(order.request).toEqual({
    ...{ pair: 'SOLUSDT', exchange: 'bybit', source: 'MANUAL', direction: 'long', type: 'market' },
    ...{ qty: '2.000000', price: null, sl_price: '190.00', tp_price: '230.00', leverage: 10, risk_auto_mode: true },
  });
});

// Automatic stops are multiples of the range of 12: 1.3 × 12 is 15.6 away from 200, while 5 × 12
// below 50 would be negative, so there is no stop. The short's target is lost the same way, at 200
// − 10 × 60. A null quantity falls back to the automatic one with six decimals. A typed one keeps
// its own digits, even where JavaScript would print 1e-7.
test.each<[string, Changes, Partial<PlannedOrder>]>([
  ['an automatic stop of a long', { stop: { isAuto: true, ranges: 1.3 } }, { stop: 184.4 }],
  ['an automatic stop of a short', { direction: 'short', stop: { isAuto: true, ranges: 1.3 } }, { stop: 215.6 }],
  [
    'an automatic stop below zero',
    { stop: { isAuto: true, ranges: 'custom', ownRanges: 5 }, limitPrice: 50, type: 'limit' },
    { stop: null },
  ],
  [
    'a reward of more than 10',
    { target: { isAuto: true, reward: 'custom', ownReward: 12 } },
    { target: null, refusal: null },
  ],
  [
    'an automatic target below zero',
    { direction: 'short', stop: { isAuto: true, ranges: 5 }, target: { isAuto: true, reward: 10 } },
    { target: null, rewardUsd: null },
  ],
  ['a typed quantity', { size: { qty: 0.5 } }, { qty: '0.5', riskUsd: 5 }],
  ['a typed quantity without a stop', { size: { qty: 2 }, stop: { price: null } }, { qty: '2', riskUsd: null }],
  ['no typed quantity', { size: { qty: null } }, { qty: '1.000000' }],
  ['a very small quantity', { size: { qty: 0.0000001 } }, { qty: '0.0000001' }],
  ['a limit price of its own', { type: 'limit', limitPrice: 195 }, { entry: 195, stopDistance: 5 }],
])('%s', (_, changes, expected) => {
  expect(planned(changes)).toMatchObject(expected);
});

// The size of the price decides the decimals: eight at 0.00812, one at 64,000. `Number(text)`
// drops the trailing zeros, so the planned order has to put them back.
test.each([
  [0.00812, '0.00800000'],
  [0.0521, '0.050000'],
  [0.5, '0.49000'],
  [27.3, '27.0000'],
  [265, '260.00'],
  [64_000, '63000.0'],
])('at %s the stop is sent as %s', (entry, text) => {
  const order = planned({ stop: { price: Number(text) } }, undefined, { ...market, livePrice: entry });
  expect(order.request?.sl_price).toBe(text);
});

describe('an order that cannot be sent says why', () => {
  // Where a case still has a draft, the answer says `below_min` as well, so the expected reason
  // must come before the service's. Some cases lack several things, like valNoKey without stop and
  // balance, and settle which one is told. In the first valSlPassed, a long limit at 210 would
  // trade at once with the market at 200, which is already below its stop at 205.
  test.each<[string, Changes, Partial<TradeMarket>]>([
    ['valNoPrice', {}, { livePrice: 0 }],
    ['valNoPrice', { type: 'limit', limitPrice: 195 }, { livePrice: 0 }],
    ['valNoExchange', {}, by({ waitsFor: 'orderPanel.valNoExchange' })],
    ['valNoKey', { stop: { price: null } }, by({ waitsFor: 'orderPanel.valNoKey', balance: null })],
    ['valPriceUnclear', { type: 'limit', limitPrice: 'unclear' }, {}],
    ['valPriceUnclear', { stop: { price: 'unclear' } }, {}],
    ['valPriceUnclear', { target: { price: 'unclear' } }, {}],
    // "64.000", "62.000", "60.000"
    ['signalFarOff', { type: 'limit', limitPrice: 64, stop: { price: 62 } }, { livePrice: 65_000 }],
    ['signalFarOff', { stop: { price: 62 } }, { livePrice: 65_000 }],
    ['signalFarOff', { direction: 'short', stop: { price: 66_000 }, target: { price: 60 } }, { livePrice: 65_000 }],
    ['valSlAtrEmpty', { stop: { isAuto: true, ranges: 'custom', ownRanges: null } }, {}],
    ['valSlAtrMax', { stop: { isAuto: true, ranges: 'custom', ownRanges: 6 } }, {}],
    ['valTpRrEmpty', { target: { isAuto: true, reward: 'custom', ownReward: null } }, {}],
    ['valNoSl', { stop: { price: null } }, {}],
    ['valNoSl', { stop: { price: 200 } }, {}],
    ['valSlDirLong', { stop: { price: 210 } }, {}],
    ['valSlDirShort', { direction: 'short' }, {}],
    ['valSlPassed', { type: 'limit', limitPrice: 210, stop: { price: 205 } }, {}],
    ['valSlPassed', { direction: 'short', type: 'limit', limitPrice: 190, stop: { price: 195 } }, {}],
    ['valTpDirLong', { target: { price: 199 } }, {}],
    ['valTpDirShort', { direction: 'short', stop: { price: 210 }, target: { price: 201 } }, {}],
    ['valNoBalance', {}, by({ balance: null })],
    ['valNothingFree', {}, by({ balance: 0 })],
    ['valNothingFree', { size: { qty: 1 } }, by({ balance: -1 })],
    ['valQtyInvalid', { size: { qty: 'unclear' } }, {}],
    ['valQtyInvalid', { size: { qty: 0 } }, {}],
    ['valLimitPriceRequired', { type: 'limit' }, {}],
  ])('%s', (reason, changes, elsewhere) => {
    const order = planned(changes, { below_min: true }, { ...market, ...elsewhere });
    expect(order.refusal?.key).toBe(`orderPanel.${reason}`);
    expect(order.request).toBeNull();
  });

  test('or gives the service’s reason', () => {
    const least = planned({ size: { qty: 0.01 } }, { below_min: true, min_notional: '5' });
    expect(least.refusal).toEqual({ key: 'orderPanel.qtyBelowMinNotional', values: { notional: '5.00' } });
    // 49.9 × 200 / 10 is a margin of 998, which fits into 1000 until the fees of 6 are added. With
    // a `max_leverage` of 10 the leverage can't be raised to lower the margin, so another reason
    // is given.
    const dear = planned({ size: { qty: 49.9 } }, { fees_estimate: '6', risk_usdt: '499' });
    expect(dear.margin).toBe(998);
    expect(dear.refusal?.key).toBe('orderPanel.marginExceedsBalance');
    const atMost = planned({ size: { qty: 49.9 } }, { fees_estimate: '6', risk_usdt: '499', max_leverage: 10 });
    expect(atMost.refusal?.key).toBe('orderPanel.marginExceedsAtMost');
  });
});

test('an automatic target below the advised reward gives a warning', () => {
  const target = { isAuto: true, reward: 1 };
  expect(planned({ target }, { min_rr: 1.5 }).warning?.key).toBe('orderPanel.lowRrWarn');
  expect(planned({ target: { ...target, isAuto: false } }, { min_rr: 1.5 }).warning).toBeNull();
});

test('service and user limit the leverage, and a risk-sized order stays below its safe one', () => {
  const answer = { safe_max_leverage: 7, max_leverage: 20 };
  const sized = planned({ size: { isAuto: true } }, answer);
  // The request gets the limited 7×, but the draft keeps the 10× of the terms. With the limit in
  // the draft, an answer would change the very question it belongs to.
  expect([sized.leverage, sized.request?.leverage, sized.draft?.leverage]).toEqual([7, 7, 10]);
  expect(leverageOptions(sized.leverageCap, sized.leverage)).toEqual([2, 5, 7]);
  // A typed quantity isn't held to the service's safe leverage. The user's own ceiling binds it
  // all the same, as the case with 5 shows.
  expect(planned({ size: { qty: 1 } }, answer).leverage).toBe(10);
  expect(
    planned({ size: { isAuto: true } }, undefined, by({ leverage: 50 })).leverage,
    'an estimate until it answers',
  ).toBe(13);
  expect(planned({ size: { qty: 1 } }, answer, by({ ceiling: 5 }))).toMatchObject({ leverage: 5, leverageCap: 5 });
  expect(leverageOptions(1, 1)).toEqual([1]);
  expect(leverageOptions(7, 1), 'set elsewhere').toEqual([1, 2, 5, 7]);
});

describe('amounts follow from the order’s own prices, and only rates from the last preview', () => {
  /** The service's answer about 2 SOL bought at 200 with 10×, on an exchange with a maintenance margin of half a percent. */
  const { draft } = plannedOrder(form({ size: { qty: 2 } }), market, null);
  // The liquidation price is 200 × (1 − 1/10) / (1 − 0.005), and the fees are 0.11% of 400.
  const answer: OrderPreview = {
    ...{ qty_rounded: '2', min_qty: 0.1, min_notional: 5, below_min: false, max_leverage: 50, safe_max_leverage: 12 },
    ...{ risk_usdt: '20', fees_estimate: '0.44', estimated_liq_price: 180.9045 },
  };
  const preview = draft && { draft, answer };
  const now = (changes: Changes, at = market) => plannedOrder(form(changes), at, preview);

  test('after the price has moved', () => {
    // 2 × (202 − 190) is a risk of 24, and 0.11% of 404 adds 0.444 in fees. The liquidation moves
    // to 202 × 0.9 / 0.995, and the break-even price lies 0.444 / 2 above the entry.
    const order = now({ size: { qty: 2 }, target: { price: 220 } }, { ...market, livePrice: 202 });
    expect(order).toMatchObject({ riskUsd: 24, rewardUsd: 36, notional: 404 });
    const { preview: own } = order;
    expect([own?.risk_usdt, own?.fees_estimate, own?.risk_usdt_net].map((usd) => Number(usd).toFixed(3))).toEqual([
      '24.000',
      '0.444',
      '24.444',
    ]);
    expect(Number(own?.estimated_liq_price)).toBeCloseTo(182.71, 2);
    expect(Number(own?.break_even_price)).toBeCloseTo(202.22, 2);
  });

  test('for another quantity, in steps of the exchange', () => {
    expect(now({ size: { qty: 3.37 } })).toMatchObject({ qty: '3.37', roundedQty: 3.3, riskUsd: 33 });
    // 1% of 80 over 10 is 0.08, which rounds down to 0. The risk is still that of the unrounded
    // 0.08, and the refusal names the smallest order: 0.1, worth 20.
    const none = now({ size: { isAuto: true } }, by({ balance: 80 }));
    expect(none).toMatchObject({ roundedQty: 0, riskUsd: 0.8, refusal: { key: 'orderPanel.qtyBelowMinQty' } });
    expect(none.refusal?.values).toEqual({ qty: '0.1', notional: '20.00' });
  });

  // The smallest order of 0.1 is worth 20 and needs a margin of 2 at 10×, more than the 1.9 there
  // is. Advice to change the quantity would lead nowhere.
  test.each([{ isAuto: true }, { qty: 0.01 }, { qty: 0.1 }, { qty: 5 }])(
    'and no other size is advised if the balance is below the smallest order: %o',
    (size) => {
      expect(now({ size }, by({ balance: 1.9 })).refusal?.key).toBe('orderPanel.leastExceedsBalance');
    },
  );

  // Ten at 240 and one at 200 average 236.36, so the stop at 190 is almost 20% away instead of 5%,
  // and a risk-sized order gets 3×. A typed one at 50× would be liquidated near 233, above the
  // market at 200. Held at 150, the average of 154.55 is below the stop, and the 12× of the answer
  // holds.
  test.each([
    ['bought higher', 240, true, { leverage: 3, refusal: null }],
    [
      'bought higher, for a typed quantity',
      240,
      false,
      { leverage: 50, refusal: { key: 'orderPanel.liquidatedAtOnce' } },
    ],
    ['bought so low that the stop is in profit', 150, true, { leverage: 12, refusal: null }],
  ])('for the whole position if one is held: %s', (_, entry, isAuto, expected) => {
    const held = { ...samplePosition, pair: 'SOLUSDT', qty: '10', entry_price: toDecimalText(entry) } as const;
    const order = now({ size: { isAuto, qty: 1 } }, by({ leverage: 50, positions: [held] }));
    expect(order).toMatchObject(expected);
    // The loss is then the margin of the held and the new part together, 2600 / 50 = 52. The 240
    // is fixed, so this fits just the rows held at that price.
    if (order.isStopBehindLiquidation) expect(order.riskUsd).toBeCloseTo((10 * 240 + 200) / 50);
  });

  // In the second row the new unit gains 30, but the ten held ones lose 10 each, so no reward is
  // told.
  test.each([
    [150, 230, 10 * 80 + 30],
    [240, 230, null],
  ])('and the gain is that of the whole position, too: held at %i, with a target of %i', (entry, price, gain) => {
    const held = { ...samplePosition, pair: 'SOLUSDT', qty: '10', entry_price: toDecimalText(entry) } as const;
    const positions = [held];
    const order = now({ size: { qty: 1 }, stop: { price: 100 }, target: { price } }, by({ leverage: 10, positions }));
    expect(order).toMatchObject({ isStopBehindLiquidation: true, rewardUsd: gain && expect.closeTo(gain) });
  });

  test('and no liquidation price is told without a current price', () => {
    const held = { ...samplePosition, pair: 'SOLUSDT', qty: '10', entry_price: toDecimalText(200) } as const;
    const order = now({ size: { qty: 1 } }, { ...by({ positions: [held] }), livePrice: 0 });
    expect(order.preview?.estimated_liq_price ?? null).toBe(null);
  });

  // At 25× the long is liquidated at 200 × 0.96 / 0.995, about 192.96, before the price gets down
  // to 190. The loss is then the margin of 400 / 25 = 16, not 20. For the short it is about
  // 206.97, before 210.
  test.each<[string, Changes, number, boolean]>([
    ['a long', {}, 10, false],
    ['a higher leverage', {}, 25, true],
    ['a short', { direction: 'short', stop: { price: 210 } }, 10, false],
    ['a short with a higher leverage', { direction: 'short', stop: { price: 210 } }, 25, true],
  ])('so the liquidation comes before the stop or not: %s', (_, changes, leverage, isBehind) => {
    const order = now({ size: { qty: 2 }, ...changes }, by({ leverage }));
    expect(order.isStopBehindLiquidation).toBe(isBehind);
    expect(order.riskUsd, 'the whole margin is lost then').toBeCloseTo(isBehind ? 16 : 20);
  });

  test('and a risk-sized order keeps to an estimate until its own stop has an answer', () => {
    // The answer was about a stop 5% away, as this one is, so its 12× counts. A stop at 180 is 10%
    // away and gets the estimate of 7×.
    expect(now({ size: { isAuto: true } }, by({ leverage: 50 })).leverage).toBe(12);
    expect(now({ size: { isAuto: true }, stop: { price: 180 } }, by({ leverage: 50 })).leverage).toBe(7);
  });
});

test('the largest quantity leaves a reserve for fees and price changes', () => {
  const carrying = { balance: 1000, entry: 50, leverage: 10, qty: 0 };
  // 1000 × 10 / 50 would buy 200. The reserve is 1% of that without an answer, and 3% with this
  // one.
  expect(manualQtyMax(carrying, null)).toBeCloseTo(198);
  expect(manualQtyMax(carrying, { max_leverage: 20 })).toBeCloseTo(194);
  expect(manualQtyMax({ ...carrying, balance: null }, null)).toBe(0);
});

test('a free balance of 0 counts as 0, and other amounts are used only if it is missing', () => {
  const slot = (manual: `${number}`) => ({ bybit: { manual } });
  expect(tradeBalance({ per_exchange_slot_free: slot('0'), per_exchange_slot_available: slot('500') }, 'Bybit')).toBe(
    0,
  );
  // Unlike a free 0, an available 0 doesn't end the search, and the 800 of the slot is used.
  expect(tradeBalance({ per_exchange_slot_available: slot('0'), per_exchange_slot: slot('800') }, 'bybit')).toBe(800);
  expect(tradeBalance({ per_exchange: { bybit: '70' }, equity_usd: '90' }, 'bybit')).toBe(70);
  expect(tradeBalance({ per_exchange: {}, equity_usd: '90' }, 'bybit')).toBe(90);
  // Balances are listed, but none for this exchange, so the total equity must not pass for its
  // balance.
  expect(tradeBalance({ per_exchange: { binance: '90' }, equity_usd: '90' }, 'bybit')).toBeNull();
  const ofBots = { bybit: { bot: '50' } } as const;
  expect(tradeBalance({ per_exchange_slot_free: ofBots, per_exchange: { bybit: '70' } }, 'bybit')).toBe(50);
  expect(tradeBalance(undefined, 'bybit')).toBeNull();
});

test('pending limit orders of the pair are counted, except those of the service’s strategies', () => {
  const order = (pair: string, exchange: string, type: 'limit' | 'market' = 'limit') =>
    ({ id: exchange, pair, exchange, type, source: 'MANUAL' }) as const;
  const orders = [
    order('BTCUSDT', 'bybit'),
    order('btcusdt', 'Binance'),
    order('BTCUSDT', 'okx', 'market'),
    order('ETHUSDT', 'okx'),
    { ...order('BTCUSDT', 'gate'), source: 'AUTO' } as const,
  ];
  // Pairs and exchanges match whatever their case or outer spaces, while the ids keep their
  // spelling. The market order, the other pair and the AUTO order are left out.
  expect(countPendingLimits(orders, ' btcusdt ', 'Bybit')).toEqual({
    count: 2,
    ids: ['bybit', 'Binance'],
    exchanges: ['bybit', 'binance'],
    otherExchanges: ['binance'],
  });
  expect(countPendingLimits(orders, '', 'bybit').count).toBe(0);
  expect(countPendingLimits(null, 'BTCUSDT', 'bybit').count).toBe(0);
});

// The step is a power of ten, three places below the first digit: 64,000 gives 10 and 0.0712 gives
// 0.00001. 0 has no such digit and gets 1.
test.each([
  [64_000, 10],
  [155, 0.1],
  [0.0712, 0.00001],
  [0, 1],
])('at %s an arrow key adds %s', (size, step) => {
  expect(handyStep(size)).toBeCloseTo(step, 12);
});
