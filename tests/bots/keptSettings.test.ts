/*
 * Sends bots with unusual settings along the way that a builder takes them: deploy to the test
 * service, read back, turn into form choices, plan again, then save or compare. DCA bots go
 * through `dcaChoicesOf` and `dcaForm`, grids through `editedGrid` or `clonedGrid` and then
 * `gridPlan`. The first test guards the others, because a setting equal to that of a new bot would
 * seem kept even if it had been lost and filled in again. All requests share one token, which is
 * set before each test.
 */
import { beforeEach, expect, test } from 'vitest';
import { toDcaBot } from '#engines/bots/DcaBot';
import { dcaChoicesOf } from '#engines/bots/dcaChoicesOf';
import { dcaDeployRequest, dcaUpdateRequest } from '#engines/bots/dcaRequests';
import { toGridBot } from '#engines/bots/GridBot';
import { clonedGrid, editedGrid, type GridChoices, NEW_GRID } from '#engines/bots/gridChoices';
import { gridCloneOf } from '#engines/bots/gridCloneOf';
import { gridPlan } from '#engines/bots/gridPlan';
import { paperCloneOf } from '#engines/bots/paperCloneOf';
import { dcaForm } from '#engines/bots/sampleDcaForm';
import type { BreakerRequest } from '#records/bots';
import type { DcaDeployRequest } from '#records/dcaBots';
import type { GridDeployRequest } from '#records/gridBots';
import { testService } from '#service/testService';

const { call, control, tokenOf } = testService();
let token = '';

/**
 * Throws on any status but 200, so that a refused request ends the test with the service's own
 * answer and not with a puzzling mismatch further on.
 */
async function ask(key: string, body?: unknown) {
  const answer = await call(key, { token, body });
  if (answer.status !== 200) throw new Error(`${key}: ${answer.status} ${JSON.stringify(answer.body)}`);
  return answer.body;
}

/** A user without any bots. */
beforeEach(async () => {
  // The token has to come first, because `ask` sends it with the request that stores the key.
  token = await tokenOf('new@corvane.test');
  const key = { exchange: 'bybit', mode: 'live', api_key: 'a-live-key', api_secret: 'secret', passphrase: null };
  await ask('POST /profile/api-credentials', key);
  // The same price as in `planned`, and inside the grids' range of 120 to 180.
  await control({ do: 'setPrice', symbol: 'SOLUSDT', price: 150 });
});

// Every value differs from a new bot's, so that a setting which gets lost on the way is noticed. A new setting needs
// such a value too.

const breaker: BreakerRequest = {
  max_dd_pct: '33',
  daily_loss_limit: '44',
  daily_loss_mode: 'pct',
  daily_loss_pct: '7',
  capital_lock: '555',
  max_dd_action: 'pause',
};

/**
 * Averaging is off here, yet its count, sizes and steps are set, so the tests also see whether
 * those survive while they are not in use.
 */
const daily: DcaDeployRequest = {
  pair: 'SOLUSDT',
  exchange: 'bybit',
  direction: 'short',
  preset: 'aggressive',
  builder_kind: 'pro',
  interval: 'daily',
  custom_cron: null,
  amount_per_buy: '37',
  trend_filter_enabled: true,
  trend_filter_rules: ['rsi_below_70'],
  breaker,
  schedule_mode: 'manual',
  interval_hours: 24,
  interval_minutes: 0,
  signal_filters: ['rsi_signal', 'bb_filter'],
  buy_time_utc: '09:30',
  first_buy_mode: 'instant',
  combine_logic: 'OR',
  signal_filter_tf: 'D',
  signal_filter_params: { rsi_signal: { direction: 'below', period: 9 }, bb_filter: { depth: 'below_lower' } },
  buy_size_mode: 'dynamic',
  dynamic_multiplier: '2',
  exit_mode: 'tp_trailing',
  exit_value: '3',
  leverage: 2,
  so_enabled: false,
  so_count: 4,
  so_size_usd: '41',
  price_deviation_pct: '2.5',
  step_scale: '1.2',
  volume_scale: '1.3',
  so_dev_initial_mode: 'atr',
  so_dev_step_mode: 'atr',
  so_atr_initial_mult: '1.5',
  so_atr_step_mult: '1.6',
  so_atr_tf: 'D',
  take_profit_pct: null,
  stop_loss_pct: '12',
  cycle_mode: true,
  max_deal_hours: 48,
};
/** Settings that exclude some of `daily`: a pause between deals, averaging orders and a target. */
const reentering: DcaDeployRequest = {
  ...daily,
  schedule_mode: 'interval',
  interval_minutes: 90,
  so_enabled: true,
  exit_mode: 'tp_target',
  exit_value: '4',
  take_profit_pct: '4',
};

/**
 * The two fill each other's gaps: `so_enabled` is false in one and true in the other, and
 * `take_profit_pct` is null in one and 4 in the other.
 */
const DCA_BOTS = [
  ['daily', daily],
  ['reentering', reentering],
] as const;

/**
 * The prices have to fit together: the trigger at 140 lies within the range, and the trailing
 * floor at 100 below its lower end of 120.
 */
const trailing: GridDeployRequest = {
  pair: 'SOLUSDT',
  exchange: 'bybit',
  preset: 'aggressive',
  range_low: '120',
  range_high: '180',
  grid_count: 7,
  capital: '555',
  breaker,
  tf: '240',
  direction: 'long',
  allocation_mode: 'custom',
  allocation_multiplier: '1.4',
  grid_spacing_mode: 'geometric',
  stop_loss_pct: '0.1',
  take_profit_pct: '0.2',
  entry_trigger_price: '140',
  trailing_stop_pct: '0.05',
  trailing_up_levels: 2,
  trailing_down_levels: 3,
  trailing_down_sl_mode: 'follow',
  trailing_down_floor_price: '100',
  leverage: 2,
};
/** Only long grids with geometric spacing can trail. */
const short: GridDeployRequest = {
  ...trailing,
  direction: 'short',
  grid_spacing_mode: 'arithmetic',
  trailing_up_levels: 0,
  trailing_down_levels: 0,
  trailing_down_sl_mode: null,
  trailing_down_floor_price: null,
};

/**
 * Plans a grid with fixed market data, so that the result depends on the choices alone. Balances,
 * presets and suggested ranges are null.
 */
const planned = (choices: GridChoices) =>
  gridPlan(choices, {
    ...{ exchange: 'bybit', isExchangeKnown: true, isPending: true, price: 150, firstPrice: 150, mmr: undefined },
    ...{ presets: null, range: null, least: null, portfolio: null, balance: null, free: null, available: null },
  });

/**
 * Puts the brakes on one level with the other settings. Left nested, they would count as different
 * as soon as a single one of them differed.
 */
const flat = ({ breaker, ...settings }: DcaDeployRequest | GridDeployRequest): object => ({ ...settings, ...breaker });

// The last column names the settings in which all unusual bots may equal a new one. The list has
// to match exactly, so a name that no longer belongs there fails as well.
test.each([
  ['DCA', dcaDeployRequest(dcaForm().plan()), [daily, reentering], ['exchange', 'builder_kind', 'custom_cron']],
  ['grid', planned({ ...NEW_GRID, bounds: { low: 100, high: 200 } }).deploy, [trailing, short], ['exchange']],
] as const)('the %s bots below differ from a new one in every setting', (_, fresh, unusual, alike) => {
  if (!fresh) throw new Error('The new bot has a fault');
  const all = unusual.map((bot) => new Map<string, unknown>(Object.entries(flat(bot))));
  // A setting is listed only if each unusual bot has the new bot's value. `so_enabled` is false in
  // one and true in the other, so it can never be. JSON compares arrays and objects by their
  // content.
  const same = Object.entries(flat(fresh)).filter(([name, value]) =>
    all.every((settings) => JSON.stringify(settings.get(name)) === JSON.stringify(value)),
  );
  expect(same.map(([name]) => name).sort()).toEqual([...alike].sort());
});

test.each(DCA_BOTS)('a DCA bot that is opened and saved keeps all settings (%s)', async (_, sent) => {
  const { id } = await ask('POST /dca/deploy', sent);
  const before = await ask('GET /dca');
  const choices = dcaChoicesOf(toDcaBot(before.items[0], 0), 'edit');
  await ask(`PATCH /dca/${id}`, dcaUpdateRequest(dcaForm(choices).plan()));
  // Compares the whole answer of the service, so a field that the update resets is noticed even if
  // the form does not show it.
  expect(await ask('GET /dca')).toEqual(before);
});

test.each(DCA_BOTS)(
  'a clone of a paper bot has its settings, but for first buy, buy time and brakes (%s)',
  async (_, sent) => {
    await ask('POST /dca-paper/deploy', { ...sent, paper_start_equity: 10_000 });
    const [item] = (await ask('GET /dca-paper/history')).items;
    // The amounts are handed over separately. 37 and 41 are `amount_per_buy` and `so_size_usd` of
    // `daily`, which `reentering` takes over.
    const choices = dcaChoicesOf(paperCloneOf(item, { perBuy: 37, averaging: 41 }), 'clone');
    // The buy time must be null, while the first buy and the brakes may have any value except null
    // and undefined.
    expect(dcaDeployRequest(dcaForm(choices).plan())).toEqual({
      ...sent,
      first_buy_mode: expect.anything(),
      buy_time_utc: null,
      breaker: expect.anything(),
    });
  },
);

test.each([
  ['trailing', trailing],
  ['short', short],
])(
  'a grid keeps all settings when it is saved, and a clone all but what it may spend or lose (%s)',
  async (_, sent) => {
    const { id } = await ask('POST /grid/deploy', sent);
    const before = await ask('GET /grid');
    const bot = toGridBot(before.items[0], 0);
    await ask(`PATCH /grid/${id}`, planned(editedGrid(bot)).update);
    // The capital lock follows from the capital.
    const capital_lock = expect.anything();
    expect(await ask('GET /grid')).toEqual({ items: [{ ...before.items[0], capital_lock }] });
    // Capital, daily loss limit and capital lock may change but not vanish. The other brakes, such
    // as the drawdown limit of 33, have to stay as they were sent.
    expect(planned(clonedGrid(gridCloneOf(bot))).deploy).toEqual({
      ...sent,
      capital: expect.anything(),
      breaker: { ...breaker, daily_loss_limit: expect.anything(), capital_lock },
    });
  },
);
