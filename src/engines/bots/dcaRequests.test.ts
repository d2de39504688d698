/*
 * Checks the request bodies built from DCA plans and from lite bots. Most tests fill a sample
 * form, let it make a plan and pass that to a request builder, so they cover the planning rules as
 * well as the field names. Where `toMatchObject` is used, only the listed fields count, and absent
 * keys need a check of their own.
 */
import { expect, test } from 'vitest';
import { toDcaBot } from './DcaBot';
import type { DcaChoices, DcaFigures } from './DcaChoices';
import { dcaChoicesOf } from './dcaChoicesOf';
import { dcaLiteDeployRequest, dcaLiteUpdateRequest } from './dcaLiteRequests';
import { dcaBacktestRequest, dcaDeployRequest, dcaUpdateRequest } from './dcaRequests';
import { wireDca } from './sampleBots';
import { dcaForm } from './sampleDcaForm';

/**
 * `own` is kept apart from the other choices because a plan lays these settings over the figures
 * of the chosen card.
 */
const planned = (choices: Partial<DcaChoices>, own: Partial<DcaFigures> = {}) => dcaForm({ ...choices, own }).plan();

test('a new bot is sent in full', () => {
  // Only a few choices are given; the rest of the expected body comes from the sample form's card
  // and defaults.
  const plan = planned({ amount: 20, leverage: 3, buyTime: '09:00', brakes: { capLock: 100, dailyLossMode: 'pct' } });
  // `toEqual` makes this the test that notices an added or dropped field. The target of 2.5
  // appears twice because a `tp_target` exit uses the same value for `exit_value` and
  // `take_profit_pct`, and a week is sent as 168 hours.
  expect(dcaDeployRequest(plan)).toEqual({
    pair: 'BTCUSDT',
    exchange: 'bybit',
    direction: 'long',
    preset: 'balanced',
    builder_kind: 'pro',
    interval: 'weekly',
    custom_cron: null,
    amount_per_buy: '20',
    trend_filter_enabled: false,
    trend_filter_rules: [],
    breaker: {
      max_dd_pct: '20',
      daily_loss_limit: '284',
      daily_loss_mode: 'pct',
      daily_loss_pct: '5',
      capital_lock: '100',
      max_dd_action: 'close',
    },
    schedule_mode: 'interval',
    interval_hours: 168,
    interval_minutes: 0,
    signal_filters: [],
    buy_time_utc: '09:00',
    first_buy_mode: 'scheduled',
    combine_logic: 'AND',
    signal_filter_tf: '60',
    signal_filter_params: {},
    buy_size_mode: 'fixed_usd',
    dynamic_multiplier: null,
    exit_mode: 'tp_target',
    exit_value: '2.5',
    leverage: 3,
    so_enabled: true,
    so_count: 5,
    so_size_usd: null,
    price_deviation_pct: '2',
    step_scale: '1',
    volume_scale: '1.5',
    so_dev_initial_mode: 'pct',
    so_dev_step_mode: 'pct',
    so_atr_initial_mult: null,
    so_atr_step_mult: null,
    so_atr_tf: null,
    take_profit_pct: '2.5',
    stop_loss_pct: null,
    cycle_mode: false,
    max_deal_hours: 0,
  });
  // Changing `use` on the finished plan is enough, since the request builder reads it directly to
  // decide whether to add the starting equity.
  expect(dcaDeployRequest({ ...plan, use: 'paper' })).toHaveProperty('paper_start_equity', 10_000);
});

// Each row holds the changed settings, then the fields expected when deploying, then those
// expected when updating. The last row leaves the first distance in percent, so its ATR multiplier
// of 2 is dropped, while the step's 0.5 is sent along with the timeframe.
test.each<[Partial<DcaFigures>, object, object]>([
  [
    { interval: 'hourly' },
    { buy_time_utc: null, interval_hours: 1, interval: 'daily', first_buy_mode: 'scheduled' },
    { clear_buy_time: true, clear_stop_loss: true },
  ],
  [
    { interval: 'daily', stopLossPct: 3 },
    { buy_time_utc: '09:00', stop_loss_pct: '3' },
    { buy_time_utc: '09:00', clear_buy_time: false, stop_loss_pct: '3', clear_stop_loss: false },
  ],
  [
    { interval: 'trigger' },
    { interval: 'rsi_below_30', schedule_mode: 'signal', interval_hours: null, first_buy_mode: 'scheduled' },
    { clear_buy_time: true },
  ],
  [
    { interval: 'continuous', reenters: true },
    { schedule_mode: 'interval', interval_minutes: 60, first_buy_mode: 'instant' },
    { interval_minutes: 60 },
  ],
  [
    { soDevStepMode: 'atr', soAtrInitialMult: 2, soAtrStepMult: 0.5 },
    { so_atr_initial_mult: null, so_atr_step_mult: '0.5', so_atr_tf: '60' },
    { so_atr_tf: '60' },
  ],
])('%o', (own, deploy, update) => {
  // Every row gets a buy time, so a null in the result shows that the interval discarded it.
  const plan = planned({ buyTime: '09:00' }, own);
  expect(dcaDeployRequest(plan)).toMatchObject(deploy);
  const sent = dcaUpdateRequest(plan);
  // No leverage is chosen here; an update sends the effective one, which is at least 1.
  expect(sent).toMatchObject({ ...update, leverage: 1 });
  // The key itself must be missing when the time is cleared, which `toMatchObject` would not
  // reveal.
  expect('buy_time_utc' in sent).toBe(!sent.clear_buy_time);
});

test('an edited bot keeps what the form does not show', () => {
  // `newer` and `newest` stand for parameters that the form doesn't know and must hand back
  // untouched. Averaging orders are off because a bot that has them is always given a `tp_target`
  // exit, which would replace `hold`.
  const saved = {
    direction: 'short',
    trend_filter_enabled: true,
    signal_filters: ['zone_filter', 'ema_cross', 'ma_position'],
    signal_filter_params: { ema_cross: { fast_period: 20, newer: 1 }, newest: { x: 1 } },
    daily_loss_mode: 'pct',
    exit_mode: 'hold',
    so_enabled: false,
    preset: 'older',
  };
  // Runs the whole round trip: record to bot, bot to choices, choices to form and plan, and back
  // to a request.
  const plan = dcaForm(dcaChoicesOf(toDcaBot({ ...wireDca, ...saved }, 0), 'edit')).plan();
  expect(dcaUpdateRequest(plan)).toMatchObject({
    preset: 'older',
    trend_filter_rules: ['ema50_gt_ema200'],
    signal_filters: ['ma_position', 'ema_cross', 'zone_filter'],
    signal_filter_params: {
      ema_cross: { fast_period: 20, newer: 1, direction: 'fast_above_slow' },
      ma_position: { direction: 'below' },
      zone_filter: { side: 'demand', preset: 'balanced' },
      newest: { x: 1 },
    },
    signal_filter_tf: '240',
    exit_mode: 'hold',
    exit_value: null,
    breaker: { daily_loss_pct: '5', max_dd_pct: '15' },
  });
});

test('a filter without a chosen side follows the direction', () => {
  const filters = { filtersOn: true, filters: ['zone_filter', 'rsi_signal'] };
  // Returns just the filter parameters, so that each case below differs only in its choices.
  const paramsOf = (choices: Partial<DcaChoices>) =>
    dcaDeployRequest(planned({ ...filters, ...choices })).signal_filter_params;
  expect(paramsOf({ direction: 'short' })).toEqual({
    zone_filter: { side: 'supply', preset: 'balanced' },
    rsi_signal: { direction: 'above' },
  });
  // A side picked by hand wins: `demand` stays although the bot is short.
  expect(paramsOf({ direction: 'short', sides: { zone_filter: 'demand' } })).toMatchObject({
    zone_filter: { side: 'demand' },
  });
});

test('a backtest request has the brakes as single fields', () => {
  // The daily loss is given without a percent mode, so 5 is expected as the limit and the
  // percentage as null.
  const plan = planned({ brakes: { capLock: 50, maxDD: 10, maxDDAction: 'pause', dailyLoss: 5 } }, { stopLossPct: 4 });
  const sent = dcaBacktestRequest(plan);
  expect(sent).toMatchObject({
    strategy_type: 'dca',
    period_days: 30,
    so_stop_loss_pct: '4',
    capital_lock: '50',
    max_dd_pct: '10',
    max_dd_action: 'pause',
    daily_loss_limit: '5',
    daily_loss_pct: null,
  });
  // These fields describe a bot's record and have no place in a backtest, which carries the stop
  // loss as `so_stop_loss_pct`.
  for (const name of ['breaker', 'preset', 'stop_loss_pct', 'builder_kind']) expect(sent).not.toHaveProperty(name);
});

test('only the capital lock and the stop loss limit a lite bot', () => {
  // The long fraction in `base` shows that the size is passed on unrounded, for the first buy and
  // the averaging orders alike. A stop loss of 0 means none.
  const lite = {
    pair: 'SOLUSDT',
    exchange: 'bybit',
    direction: 'short',
    base: 16.66666666,
    capital: 100,
    soCount: 5,
    deviationPct: 1.5,
    stepScale: 1,
    volumeScale: 1,
    takeProfitPct: 2,
    stopLossPct: 0,
    leverage: 1,
    cycles: true,
    reenters: true,
    intervalMinutes: 90,
  } as const;
  // Leverage 1 becomes null when deploying, but the update below sends it as 1.
  expect(dcaLiteDeployRequest(lite)).toMatchObject({
    builder_kind: 'lite',
    amount_per_buy: '16.66666666',
    so_size_usd: '16.66666666',
    schedule_mode: 'interval',
    interval_minutes: 90,
    leverage: null,
    stop_loss_pct: null,
    breaker: { max_dd_pct: '15', max_dd_action: 'off', capital_lock: '100', daily_loss_limit: '0' },
  });
  expect(dcaLiteUpdateRequest(lite)).toMatchObject({ leverage: 1, clear_stop_loss: true, interval_minutes: 90 });
  // With `cycles` off, `reenters` and the 90 minutes have no effect: the deployment gets a manual
  // schedule with null minutes, the update gets 0.
  const once = { ...lite, cycles: false, leverage: 3, stopLossPct: 8 };
  expect(dcaLiteDeployRequest(once)).toMatchObject({ schedule_mode: 'manual', interval_minutes: null, leverage: 3 });
  expect(dcaLiteUpdateRequest(once)).toMatchObject({
    interval_minutes: 0,
    stop_loss_pct: '8',
    clear_stop_loss: false,
  });
});
