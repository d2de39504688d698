/*
 * Plays through the full DCA form: `act` applies what a user does, `learn` delivers data from the
 * service, and `plan` reads the result of both. The order of these calls is often the point of a
 * test, because the first action settles things that later data may no longer change. Many
 * expected numbers come from the balanced template, with five averaging orders, the first as large
 * as the opening buy and each later one 1.5 times the one before.
 */
import { expect, test } from 'vitest';
import { toDcaBot } from './DcaBot';
import type { DcaChoices, DcaFigures } from './DcaChoices';
import { chooseCard, chooseInterval, setBrakes, setCycles, setExit, setFigures, setSoRatio } from './dcaActs';
import { CUSTOM_DCA_ID } from './dcaCards';
import { dcaChoicesOf } from './dcaChoicesOf';
import { dcaPresetSettings } from './dcaPresetSettings';
import { wireDca } from './sampleBots';
import { BALANCED, dcaForm, PLAIN } from './sampleDcaForm';

/**
 * Its config holds nothing but the preset name, so figures that appear after choosing it come from
 * what the form showed or from defaults.
 */
const CUSTOM = dcaPresetSettings({ id: CUSTOM_DCA_ID, label: '', description: '', config: { preset: 'custom' } });

/**
 * Takes fields as the service sends them, with decimals as text, and runs them through the same
 * conversion as a real record.
 */
const botWith = (fields: object, use: 'clone' | 'edit' = 'edit') =>
  dcaChoicesOf(toDcaBot({ ...wireDca, ...fields }, 0), use);

test('templates that load late don’t change what the user has set meanwhile', () => {
  // In these facts, undefined templates are still loading, while null means that loading has
  // failed.
  const form = dcaForm({}, { presets: undefined });
  expect(form.plan().fault).toBe('loading');
  form.act(setFigures({ soCount: 7 }));
  form.learn({ presets: [BALANCED] });
  // The 7 is the user's, the volume scale comes from the template: late templates fill in only
  // what was left alone.
  expect(form.plan()).toMatchObject({ soEnabled: true, soCount: 7, spacing: { volumeScale: 1.5 } });
  expect(form.plan().fault).toBeNull();
});

test('custom settings stay when templates load after a failure', () => {
  const form = dcaForm({}, { presets: null });
  expect(form.plan()).toMatchObject({ cardId: CUSTOM_DCA_ID, takeProfit: 5, soCount: 5 });
  // With failed templates the form already shows usable custom settings. This change settles on
  // them, so the balanced template that arrives next doesn't replace them.
  form.act(setFigures({ soCount: 3 }));
  form.learn({ presets: [BALANCED] });
  expect(form.plan()).toMatchObject({ cardId: CUSTOM_DCA_ID, takeProfit: 5, soCount: 3 });
});

test.each([undefined, null, [BALANCED]])('a bot that is cloned or edited keeps its own settings', (presets) => {
  // No loaded template has the key 'old_one'. The form still shows a card, but has to keep the
  // saved key.
  const own = { so_enabled: false, preset: 'old_one', exit_mode: 'tp_trailing', exit_value: '4' };
  for (const use of ['clone', 'edit'] as const) {
    const form = dcaForm(botWith(own, use), { presets });
    // A change that has nothing to do with the template, to show that it doesn't pull in template
    // values.
    form.act(() => ({ leverage: 2 }));
    form.learn({ presets: [BALANCED] });
    expect(form.plan()).toMatchObject({
      cardId: 'dca_balanced',
      presetKey: 'old_one',
      soEnabled: false,
      exitMode: 'tp_trailing',
      exitValue: 4,
    });
  }
});

test('a changed template counts as custom settings until it is changed back', () => {
  const form = dcaForm();
  // A different size ratio alone doesn't turn a template into custom settings.
  form.act(setSoRatio(2));
  expect(form.plan().presetKey).toBe('balanced');
  form.act(setFigures({ soCount: 6 }));
  expect(form.plan()).toMatchObject({ cardId: CUSTOM_DCA_ID, presetKey: 'custom' });
  // The key follows from comparing the current figures with the template, so going from 5 to 6 and
  // back restores it.
  form.act(setFigures({ soCount: 5 }));
  expect(form.plan().presetKey).toBe('balanced');
  form.act(setFigures({ stopLossPct: 5 }));
  expect(form.plan().presetKey).toBe('custom');
});

test('custom settings start with what is shown, and have averaging orders', () => {
  const form = dcaForm({ amount: 20 });
  form.act(setFigures({ soCount: 6 }));
  form.act(chooseCard(CUSTOM));
  expect(form.plan()).toMatchObject({ cardId: CUSTOM_DCA_ID, soCount: 6, spacing: { volumeScale: 1.5 } });
  form.act(chooseCard(PLAIN));
  expect(form.plan().soEnabled).toBe(false);
  form.act(chooseCard(CUSTOM));
  // The plain template has no averaging orders to carry over, so defaults step in. The size is
  // compared with the current amount, not with 20, because choosing a card drops a typed amount.
  expect(form.plan()).toMatchObject({
    takeProfit: 5,
    soEnabled: true,
    soCount: 5,
    spacing: { volumeScale: 1.5, priceDeviationPct: 3, soSizeUsd: form.plan().amount },
  });
});

test('averaging orders have limits', () => {
  // Each value lies above its limit: 15 orders become 10, a scale of 4 becomes 3, and a target of
  // 60 becomes 50.
  const greedy = { so_count: 15, volume_scale: '4', take_profit_pct: '60' };
  expect(dcaForm(botWith(greedy)).plan()).toMatchObject({
    takeProfit: 50,
    soCount: 10,
    spacing: { volumeScale: 3 },
  });
  // The limit of 50 belongs to the target used with averaging orders; without them, the saved 60
  // stays.
  expect(dcaForm(botWith({ ...greedy, so_enabled: false, exit_mode: 'tp_target' })).plan().takeProfit).toBe(60);
});

test('a bot without averaging orders sells as its form shows, not at a hidden target', () => {
  const form = dcaForm({ own: { takeProfitPct: 3 } }, { presets: [PLAIN] });
  // The last entry tells whether a take-profit level is drawn, which has to agree with the target.
  const exit = () => {
    const { exitMode, exitValue, takeProfit, levels } = form.plan();
    return [exitMode, exitValue, takeProfit, levels.some(({ kind }) => kind === 'tp')];
  };
  expect(exit()).toEqual(['hold', null, null, false]);
  form.act(setExit('tp_target', 10));
  expect(exit()).toEqual(['tp_target', 10, 10, true]);
  // A trailing exit keeps its 4 percent in `exitValue` alone: there is no fixed target, and so no
  // level.
  form.act(setExit('tp_trailing', 4));
  expect(exit()).toEqual(['tp_trailing', 4, null, false]);
});

test.each([
  [1.1, true],
  [1.5, false],
])('of a target of %s%% fees take a tenth or more: %s', (takeProfitPct, isThin) => {
  expect(dcaForm({ own: { takeProfitPct } }).plan().risk.isThin).toBe(isThin);
});

test('one buy has to fit into the capital lock', () => {
  const form = dcaForm({ amount: 50, brakes: { capLock: 40 } });
  expect(form.plan().fault).toBe('aboveLock');
  // An amount equal to the lock still fits.
  form.act(() => ({ amount: 40 }));
  expect(form.plan().fault).toBeNull();
});

// A lock of 0 sets no limit. A bot saved with buys of 720 above its lock of 71 may keep that
// amount, but a new amount has to respect the lock, even a smaller one such as 100.
test.each([
  ['300', 25, 2530, 'aboveLock'],
  ['300', 25, 300, null],
  ['71', 720, 720, null],
  ['71', 720, 100, 'aboveLock'],
  ['0', 25, 2530, null],
])('with a capital lock of $%s, an edited bot that buys for $%d can change to $%d: %s', (lock, saved, typed, fault) => {
  const form = dcaForm(botWith({ capital_lock: lock, amount_per_buy: String(saved) }));
  form.act(() => ({ amount: typed }));
  // An unrelated change afterwards must not alter the verdict on the amount.
  form.act(setFigures({ stopLossPct: 5 }));
  expect(form.plan().fault).toBe(fault);
});

test('the amount follows the smallest buy until the user sets it, and again after choosing a template', () => {
  const form = dcaForm();
  expect(form.plan().amount).toBe(10);
  form.learn({ minBuy: 12.4 });
  // 12.4 * 1.25 = 15.5, rounded up to 16.
  expect(form.plan().amount).toBe(16);
  form.act(() => ({ amount: 30 }));
  form.learn({ minBuy: 20 });
  expect(form.plan().amount).toBe(30);
  form.act(chooseCard(BALANCED));
  // Choosing a template forgets the typed 30, so the amount follows the smallest buy again: 20 *
  // 1.25 = 25.
  expect(form.plan().amount).toBe(25);
});

test('averaging orders grow with the amount, even after an empty field', () => {
  // The saved sizes give a ratio of 25 / 20 = 1.25, and 30 * 1.25 = 37.5. The ratio has to outlive
  // the empty field, where the size itself drops to 0.
  const form = dcaForm(botWith({ amount_per_buy: '20', so_size_usd: '25' }));
  const typed = (amount: DcaChoices['amount']) => {
    form.act(() => ({ amount }));
    const { spacing, fault } = form.plan();
    return [spacing.soSizeUsd, fault];
  };
  expect(typed(30)).toEqual([37.5, null]);
  expect(typed(null)).toEqual([0, 'noAmount']);
  expect(typed('unclear')).toEqual([0, 'noAmount']);
  expect(typed(20)).toEqual([25, null]);
});

test('the balance limits amount and capital lock, and gives the leverage that is needed', () => {
  const form = dcaForm({}, { balance: 120.7 });
  // The ladder would need 142, so the whole dollars of the balance cut the default lock to 120.
  expect(form.plan()).toMatchObject({ limits: { mostAmount: 120 }, brakes: { capLock: 120 } });
  form.learn({ balance: 8, minBuy: 12 });
  // The smallest amount of 13 exceeds the balance of 8. One dollar is held back, and 12 / 7 = 1.71
  // rounds up to a leverage of 2.
  expect(form.plan()).toMatchObject({ fault: 'poor', limits: { minAmount: 13, neededLeverage: 2 } });
  form.learn({ balance: null, minBuy: null });
  // 10 and 10, 15, 22.5, 33.75, 50.625
  expect(form.plan()).toMatchObject({ limits: { mostAmount: 500 }, brakes: { capLock: 142, dailyLoss: 142 } });
  form.act(setBrakes({ capLock: 300 }));
  form.learn({ balance: 250 });
  // A lock that the user has set is cut to the balance too.
  expect(form.plan().brakes.capLock).toBe(250);
});

// The limit lies about ten points beyond the last order: equal steps of 3 % end at 15 % and give
// 25, while 2.5 + 3 + 3.6 + 4.32 = 13.42 gives 24. The third ladder would reach past 100 %, so its
// limit stops at 90. Without averaging orders it is 20.
test.each<[Partial<DcaFigures>, number]>([
  [{ priceDeviationPct: 3, stepScale: null, soCount: 5 }, 25],
  [{ priceDeviationPct: 2.5, stepScale: 1.2, soCount: 4 }, 24],
  [{ priceDeviationPct: 3, stepScale: 1.5, soCount: 10 }, 90],
  [{ soEnabled: false }, 20],
])('the default drawdown brake lets the ladder fill', (own, maxDD) => {
  expect(dcaForm({ own }).plan().brakes.maxDD).toBe(maxDD);
});

test('a brake that the user has set no longer follows the ladder', () => {
  const form = dcaForm();
  form.act(setBrakes({ maxDD: 12 }));
  form.act(setFigures({ soCount: 2 }));
  // Each brake is tracked by itself: the drawdown stays at 12, while the untouched lock still
  // follows the shorter ladder, 10 + 10 + 15 = 35.
  expect(form.plan().brakes).toMatchObject({ maxDD: 12, capLock: 35, maxDDAction: 'close' });
});

test('a drawdown brake that was off at 0% gets a limit that lets the ladder fill', () => {
  const maxDdOf = (saved: object) => dcaForm(botWith({ max_dd_pct: '0', ...saved })).plan().brakes.maxDD;
  // 2, 3 and 4.5 percent
  expect(maxDdOf({ max_dd_action: 'off' })).toBe(20);
  // With an action set, a saved 0 is a real setting and stays.
  expect(maxDdOf({ max_dd_action: 'close' })).toBe(0);
});

// Minutes between deals make a bot continuous, whatever its saved mode. Hours win over the named
// interval, so 168 reads as weekly despite 'daily'. A signal, by mode or by name, becomes a
// trigger, and a signal filter on a timed interval makes it hybrid. A manual bot keeps its mode
// even with hours saved.
test.each([
  [
    { interval_minutes: 30, schedule_mode: 'hybrid' },
    { interval: 'continuous', mode: 'interval', reenters: true },
  ],
  [
    { interval_hours: 168, interval: 'daily' },
    { interval: 'weekly', mode: 'interval', hours: 168 },
  ],
  [
    { interval_hours: 168, schedule_mode: 'signal' },
    { interval: 'trigger', mode: 'signal' },
  ],
  [{ interval: 'EMA_DIP' }, { interval: 'trigger', mode: 'signal', hours: null }],
  [
    { interval: '1MO', signal_filters: ['rsi_signal'] },
    { interval: 'monthly', mode: 'hybrid', hours: 720 },
  ],
  [
    { interval_hours: 12, schedule_mode: 'manual' },
    { interval: 'daily', mode: 'manual', hours: 12 },
  ],
])('a saved bot buys as before: %o', (saved, schedule) => {
  expect(dcaForm(botWith(saved)).plan().schedule).toMatchObject(schedule);
});

test('a bot that ends after one deal can’t be continuous', () => {
  const form = dcaForm({ cycles: true });
  form.act(() => ({ maxDealHours: 24 }));
  form.act(chooseInterval('continuous'));
  form.act(setFigures({ reenters: true }));
  expect(form.plan().schedule).toMatchObject({ interval: 'continuous', mode: 'interval', reenters: true });
  // Ending after one deal also drops what belongs to repeated deals: the continuous interval, the
  // pause and the limit of 24 hours.
  form.act(setCycles(false));
  expect(form.plan().schedule).toMatchObject({
    interval: 'daily',
    mode: 'interval',
    reenters: false,
    maxDealHours: null,
  });
});

test('the capital lock may pay for only a part of the ladder', () => {
  const { full, funded } = dcaForm({ amount: 20, brakes: { capLock: 100 } }).plan();
  // The sums include the first buy: 20 + 20 = 40, then 30 more make 70. The next order of 45 would
  // reach 115 and break the lock of 100.
  expect(funded?.rows.map(({ cum }) => cum)).toEqual([40, 70]);
  expect(full).toMatchObject({ modalMax: 283.75 });
});

test('levels lie on the side of their direction, and the stop counts from the average', () => {
  const own = { soCount: 1, priceDeviationPct: 10, stopLossPct: 12 };
  const levelsOf = (choices: Partial<DcaChoices>) =>
    dcaForm({ own, ...choices })
      .plan()
      .levels.map(({ label, price }) => [label, Number(price.toFixed(2))]);
  // Equal buys at 100 and 90 average 2 / (1/100 + 1/90) = 94.74, and 12 % below that is 83.37. The
  // take profit counts from the entry instead.
  expect(levelsOf({})).toEqual([
    ['TP', 102.5],
    ['Entry', 100],
    ['Avg', 94.74],
    ['Avg 1', 90],
    ['SL', 83.37],
  ]);
  // Unlike the long deal, a short one can be liquidated without leverage, because its price has no
  // upper bound.
  expect(levelsOf({ direction: 'short' })).toEqual([
    ['TP', 97.5],
    ['Entry', 100],
    ['Avg', 104.76],
    ['Avg 1', 110],
    ['SL', 117.33],
    ['Liq', 207.45],
  ]);
  expect(dcaForm({}, { price: undefined }).plan().levels).toEqual([]);
});

// Orders lie 10 % apart at a leverage of 5. After fills at 90 and 80 the average is 89.26, and
// liquidation comes before the order at 70. A drawdown of 20 % of the margin is a price move of
// only 4 %, so that brake acts at 96, ahead of the stop at 91, but pausing sells nothing.
test.each<[Partial<DcaFigures>, DcaChoices['brakes'], object | null]>([
  [{}, { maxDDAction: 'off' }, { by: 'liquidation', fills: 2 }],
  [{ stopLossPct: 9 }, { maxDDAction: 'off' }, { by: 'stopLoss', fills: 0, price: 91, sells: true }],
  [{ stopLossPct: 9 }, { maxDDAction: 'pause', maxDD: 20 }, { by: 'drawdown', fills: 0, price: 96, sells: false }],
  [{ priceDeviationPct: 1 }, { maxDDAction: 'off' }, null],
])('with %j and %j a deal may end before all orders have filled', (figures, brakes, expected) => {
  const own = { soCount: 5, priceDeviationPct: 10, stepScale: 1, volumeScale: 1, ...figures };
  const { earlyEnd } = dcaForm({ own, brakes, leverage: 5 }).plan().risk;
  // `toMatchObject` can't take null as its expected value.
  if (expected) expect(earlyEnd).toMatchObject(expected);
  else expect(earlyEnd).toBeNull();
});

// Without a sale the whole lock of 500 is at risk. Closing at 20 % loses 100 plus 0.55 in fees,
// 0.11 % of the position. With a leverage of 3 the position is 1500, so a stop at 10 % costs 150 +
// 1.65.
test.each<[Partial<DcaFigures>, Partial<DcaChoices>, number | null]>([
  [{ soEnabled: false }, { brakes: { maxDDAction: 'close' } }, 100.55],
  [{ soEnabled: false }, { brakes: { maxDDAction: 'pause' } }, 500],
  [{ soEnabled: false }, { brakes: { maxDDAction: 'off' } }, 500],
  [{ soEnabled: false, stopLossPct: 10 }, { brakes: { maxDDAction: 'off' }, leverage: 3 }, 151.65],
  // The brake cancels a stop loss that lies behind it.
  [{ soEnabled: false, stopLossPct: 25 }, { brakes: { maxDDAction: 'cancel' } }, 500],
  [{ soEnabled: false, stopLossPct: 10 }, { brakes: { maxDDAction: 'cancel' } }, 50.55],
  // The ladder uses less, but scheduled buys continue.
  [{ interval: 'daily', soCount: 1 }, { brakes: { maxDDAction: 'off' } }, 500],
  [{ soEnabled: false }, { amount: null }, null],
  [{}, { amount: null }, null],
])('the largest loss with a lock of $500 and a drawdown of 20%%: %j, %j', (own, { brakes, ...choices }, loss) => {
  // The case's own brakes come last, so they override the common lock and drawdown.
  const form = dcaForm({ own, ...choices, brakes: { capLock: 500, maxDD: 20, ...brakes } });
  expect(form.plan().risk.worstLossUsd).toBe(loss);
});

test('a full portfolio blocks new bots, but not paper bots', () => {
  const portfolio = { supported: true, equity_usd: '1000', committed_active_usd: '400', cap_fraction: '0.5' } as const;
  const brakes = { capLock: 150 };
  const form = dcaForm({ brakes }, { portfolio });
  // 400 in use plus the lock of 150 make 550, above the cap of 0.5 * 1000 = 500.
  expect(form.plan()).toMatchObject({ fault: 'blocked', portfolio: { total: 550, isBlocked: true } });
  // A fraction of 0 means no cap, not a cap of zero dollars.
  form.learn({ portfolio: { ...portfolio, cap_fraction: 0 } });
  expect(form.plan()).toMatchObject({ fault: null, portfolio: { cap: null } });
  expect(dcaForm({ use: 'paper', brakes }, { portfolio }).plan()).toMatchObject({ fault: null, portfolio: null });
});

test('the first change keeps the template that is shown, and the exchange once it is known', () => {
  const form = dcaForm({}, { minBuy: undefined, exchange: undefined });
  // Settles the balanced template, but can't settle an exchange that is still unknown; the next
  // one to arrive is used.
  form.act(() => ({ leverage: 2 }));
  form.learn({ presets: [PLAIN], exchange: 'binance' });
  expect(form.plan()).toMatchObject({ presetKey: 'balanced', exchange: 'binance', fault: 'loading' });
  // Null says that there is no known smallest buy, which ends the loading state; undefined
  // doesn't.
  form.learn({ minBuy: null });
  // By now the exchange is known, so this change settles it and 'bybit' comes too late.
  form.act(() => ({ leverage: 3 }));
  form.learn({ exchange: 'bybit' });
  expect(form.plan()).toMatchObject({ exchange: 'binance', fault: null });
});
