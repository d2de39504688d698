// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest';
import { haltedBotsQuery } from '#core/data/botControl';
import { dcaBotsQuery, gridBotsQuery } from '#core/data/bots/botQueries';
import { changeBotMutation } from '#core/data/bots/changeBotMutation';
import { changeOpenedBotMutation } from '#core/data/bots/changeOpenedBotMutation';
import { changeDcaGroupMutation, dcaGroupCountQuery } from '#core/data/bots/dcaGroup';
import { deployDcaBotMutation, deployGridBotMutation } from '#core/data/bots/deployBot';
import { updateGridBotMutation } from '#core/data/bots/editBot';
import { restartHaltedBotMutation } from '#core/data/bots/restartHaltedBotMutation';
import { allTickersQuery } from '#core/data/market';
import { serviceNow } from '#core/http/serviceClock';
import { queryClient } from '#core/query/queryClient';
import { runMutation } from '#core/query/runMutation';
import type { DcaBot } from '#engines/bots/DcaBot';
import type { GridBot } from '#engines/bots/GridBot';
import { liveBotPnl } from '#engines/bots/liveBotPnl';
import type { BreakerRequest } from '#records/bots';
import type { DcaDeployRequest } from '#records/dcaBots';
import type { GridDeployRequest } from '#records/gridBots';
import { screenTest } from '#tests/screenTest';

const { control, told } = screenTest();

const breaker: BreakerRequest = {
  max_dd_pct: '50',
  max_dd_action: 'pause',
  daily_loss_limit: '0',
  daily_loss_mode: 'usd',
  daily_loss_pct: null,
  capital_lock: '0',
};
const [pair, exchange] = ['LINKUSDT', 'bybit'];

const grid: GridDeployRequest = {
  pair,
  exchange,
  preset: 'custom',
  range_low: '10',
  range_high: '20',
  grid_count: 10,
  capital: '500',
  breaker,
  tf: '60',
  direction: 'long',
  allocation_mode: 'equal',
  allocation_multiplier: null,
  grid_spacing_mode: 'geometric',
  stop_loss_pct: null,
  take_profit_pct: null,
  entry_trigger_price: null,
  trailing_stop_pct: null,
  trailing_up_levels: 0,
  trailing_down_levels: 0,
  trailing_down_sl_mode: null,
  trailing_down_floor_price: null,
  leverage: 2,
};

const dca: DcaDeployRequest = {
  pair,
  exchange,
  direction: 'short',
  builder_kind: 'pro',
  preset: 'custom',
  amount_per_buy: '100',
  interval: 'daily',
  schedule_mode: 'manual',
  interval_hours: 24,
  interval_minutes: null,
  combine_logic: 'AND',
  signal_filters: [],
  signal_filter_params: {},
  buy_size_mode: 'fixed_usd',
  dynamic_multiplier: null,
  exit_mode: 'hold',
  exit_value: null,
  leverage: 3,
  so_enabled: true,
  so_count: 2,
  so_size_usd: '100',
  price_deviation_pct: '5',
  step_scale: '1',
  volume_scale: '1',
  take_profit_pct: null,
  stop_loss_pct: null,
  cycle_mode: false,
  max_deal_hours: 0,
  trend_filter_enabled: false,
  trend_filter_rules: [],
  custom_cron: null,
  buy_time_utc: null,
  first_buy_mode: 'scheduled',
  breaker,
};

/** The price leaps there in a second of its own, and bots have a minute to trade. */
async function movePrice(price: number): Promise<void> {
  await control({ do: 'moveClock', ms: 1_000 });
  await control({ do: 'setPrice', symbol: pair, price });
  await control({ do: 'moveClock', ms: 60_000 });
}

function onPair<Row extends { readonly pair: string | null }>({ items }: { readonly items: readonly Row[] }): Row {
  const row = items.find((listed) => listed.pair === pair);
  if (!row) throw new Error(`There is no bot on ${pair}`);
  return row;
}
const gridBot = async () => onPair(await queryClient.fetchQuery({ ...gridBotsQuery(), staleTime: 0 }));
const dcaBot = async () => onPair(await queryClient.fetchQuery({ ...dcaBotsQuery(), staleTime: 0 }));

/** What we reckon that a bot would bring now, and what the service does. */
async function resultsOf(bot: GridBot | DcaBot) {
  const { tickers } = await queryClient.fetchQuery({ ...allTickersQuery(exchange), staleTime: 0 });
  const price = Number(tickers[pair]?.last_price);
  return [liveBotPnl(bot, price, serviceNow()).unrealized, bot.pnlUnreal];
}

test('a grid bot that was made on a lost answer trades, and earns what the service says', async () => {
  await movePrice(15);
  await queryClient.fetchQuery(gridBotsQuery());
  const { fetch } = globalThis;
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    const answer = await fetch(url, init);
    if (url.endsWith('/grid/deploy')) throw new TypeError('The connection was cut');
    return answer;
  });
  await runMutation(deployGridBotMutation, grid);
  await runMutation(changeBotMutation, { bot: await gridBot(), act: 'activate' });
  await movePrice(12);

  const bot = await gridBot();
  expect(bot.trades).toBeGreaterThan(4);
  const [reckoned, booked] = await resultsOf(bot);
  expect(reckoned).toBeCloseTo(Number(booked), 1);

  await runMutation(changeOpenedBotMutation, { bot, act: 'stop-close' });
  expect(await gridBot()).toMatchObject({ status: 'pending_activation', openLots: [] });
  expect(told()).toEqual([
    'Grid bot created. Activate it in the list to start trading.',
    'Position closed. The bot is as new; start it again with Activate.',
  ]);
});

test('a short DCA bot sells by hand, is halted by its brake, and started again', async () => {
  await movePrice(15);
  await runMutation(deployDcaBotMutation, dca);
  await runMutation(changeBotMutation, { bot: await dcaBot(), act: 'activate' });
  await runMutation(changeOpenedBotMutation, { bot: await dcaBot(), act: 'buy' });
  await movePrice(14);
  const [reckoned, booked] = await resultsOf(await dcaBot());
  expect(reckoned).toBeCloseTo(Number(booked), 1);

  await movePrice(19.5);
  const halted = onPair(await queryClient.fetchQuery(haltedBotsQuery()));
  await runMutation(restartHaltedBotMutation, halted);
  expect(await dcaBot()).toMatchObject({ status: 'running', buysCount: 3 });
  expect(told()).toEqual(['Manual sell executed.']);
});

test('a group pause stops the bots of one direction, and lets only these go on', async () => {
  await movePrice(15);
  await runMutation(deployDcaBotMutation, dca);
  await runMutation(changeBotMutation, { bot: await dcaBot(), act: 'activate' });
  const shorts = { direction: 'short', exchange: null } as const;
  const { acted, failed } = await runMutation(changeDcaGroupMutation, { act: 'pause', ...shorts });
  expect([acted.length, failed.length]).toEqual([1, 0]);
  expect((await dcaBot()).status).toBe('paused');
  expect(await queryClient.fetchQuery(dcaGroupCountQuery('short', 'resume'))).toMatchObject({ total: 1 });
  await runMutation(changeDcaGroupMutation, { act: 'resume', ...shorts });
  expect((await dcaBot()).status).toBe('running');
});

test('of a grid bot that has begun only the brakes can be changed, and its owner hears which it was', async () => {
  await movePrice(15);
  await runMutation(deployGridBotMutation, grid);
  const wider = { range_low: '9', range_high: '21', grid_count: 12, preset: 'custom' } as const;
  await runMutation(updateGridBotMutation, { bot: await gridBot(), change: { breaker, ...wider } });
  expect(await gridBot()).toMatchObject({ lowRange: 9, gridCount: 12 });
  await runMutation(changeBotMutation, { bot: await gridBot(), act: 'activate' });
  const change = { breaker: { ...breaker, max_dd_pct: '25' } } as const;
  await runMutation(updateGridBotMutation, { bot: await gridBot(), change });
  expect(await gridBot()).toMatchObject({ maxDdPct: 25 });
  expect(told().slice(1)).toEqual(['Changes saved.', "The bot's brakes were saved."]);
});
