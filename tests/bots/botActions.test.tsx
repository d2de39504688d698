/*
 * Runs the client's bot mutations and queries against the test service and checks three things:
 * the bots as they are listed afterwards, the profit, and the messages told to the user. Most
 * tests set a price, deploy a bot on one pair, act on it, and read it back with a forced refetch,
 * because each action takes the bot as last listed. Price moves make orders fill in between. The
 * last test renders a small component instead, to follow a backtest through its pending, finished
 * and failed states.
 */
import { useState } from 'react';
import { expect, test, vi } from 'vitest';
import { RefusalNote } from '#blocks/refusal/RefusalNote';
import { haltedBotsQuery } from '#core/data/botControl';
import { dcaBotsQuery, gridBotsQuery, paperDcaBotsQuery } from '#core/data/bots/botQueries';
import { changeBotMutation } from '#core/data/bots/changeBotMutation';
import { changeOpenedBotMutation } from '#core/data/bots/changeOpenedBotMutation';
import { changePaperBotMutation } from '#core/data/bots/changePaperBotMutation';
import { changeDcaGroupMutation, dcaGroupCountQuery } from '#core/data/bots/dcaGroup';
import { deployDcaBotMutation, deployGridBotMutation, deployPaperBotMutation } from '#core/data/bots/deployBot';
import { updateDcaBotMutation, updateGridBotMutation } from '#core/data/bots/editBot';
import { restartHaltedBotMutation } from '#core/data/bots/restartHaltedBotMutation';
import { runBacktestMutation } from '#core/data/bots/runBacktestMutation';
import { allTickersQuery } from '#core/data/market';
import { serviceNow } from '#core/http/serviceClock';
import { areDifferent } from '#core/query/areDifferent';
import { queryClient } from '#core/query/queryClient';
import { runMutation } from '#core/query/runMutation';
import { useServiceMutation } from '#core/query/useServiceMutation';
import type { Bot } from '#engines/bots/Bot';
import { liveBotPnl } from '#engines/bots/liveBotPnl';
import { translate } from '#i18n/catalogue';
import type { BreakerRequest } from '#records/bots';
import type { DcaDeployRequest } from '#records/dcaBots';
import type { GridBacktestRequest, GridDeployRequest } from '#records/gridBots';
import { USUAL_DCA, USUAL_GRID } from '#records/usualBots';
import { screenTest } from '#tests/screenTest';
import { gridBacktest } from '#workbench/calls/sampleBodies';
import { priceJump } from './priceJump';

const { control, told, show, press, see, text } = screenTest();

const breaker: BreakerRequest = { ...USUAL_GRID.breaker, max_dd_pct: '50', max_dd_action: 'pause', capital_lock: '0' };
/** A pair on which nothing else trades. */
const [pair, exchange] = ['DOTUSDT', 'bybit'];
/**
 * The range surrounds the price of 15 that the tests set before they deploy, so there is room for
 * trades on both sides.
 */
const grid: GridDeployRequest = { ...USUAL_GRID, pair, range_low: '10', range_high: '20', breaker };
/**
 * With a manual schedule and no instant first order, this bot holds nothing after activation until
 * a test trades by hand. Its two averaging orders lie above the entry because it is short: the
 * first, 5 percent above 15, is at 15.75.
 */
const dca: DcaDeployRequest = {
  ...USUAL_DCA,
  schedule_mode: 'manual',
  pair,
  breaker,
  direction: 'short',
  first_buy_mode: 'scheduled',
  amount_per_buy: '100',
  exit_mode: 'hold',
  exit_value: null,
  leverage: 3,
  so_count: 2,
  so_size_usd: '100',
  price_deviation_pct: '5',
  take_profit_pct: null,
  cycle_mode: false,
};

const movePrice = (price: number) => control(...priceJump(pair, price));

/**
 * Throws when the list is missing or has no bot on the pair, so callers never go on with an
 * undefined row. The paper bot test relies on this to prove a deletion.
 */
function onPair<Row extends { readonly pair: string | null }>({ items }: { readonly items?: readonly Row[] }): Row {
  const row = items?.find((listed) => listed.pair === pair);
  if (!row) throw new Error(`There is no bot on ${pair}`);
  return row;
}
/**
 * A stale time of zero makes the query ask the service again. A cached row could still show the
 * bot as it was before the last action or price move.
 */
const listedGrid = async () => onPair(await queryClient.fetchQuery({ ...gridBotsQuery(), staleTime: 0 }));
const listedDca = async () => onPair(await queryClient.fetchQuery({ ...dcaBotsQuery(), staleTime: 0 }));

async function priceNow(): Promise<number> {
  // Without a ticker the result is NaN, which equals nothing, not even itself, so resultsOf would
  // keep on reading.
  const { tickers } = await queryClient.fetchQuery({ ...allTickersQuery(exchange), staleTime: 0 });
  return Number(tickers?.[pair]?.last_price);
}

/** Unrealised profit of a bot as the client and as the service calculate it, both read at the same price. */
async function resultsOf(listed: () => Promise<Bot>) {
  // The price is read before and after the bot, and the pair of results counts only if both
  // readings agree. If the price goes from 12 to 12.01 in between, the bot may have been valued at
  // either, so everything is read again.
  for (;;) {
    const price = await priceNow();
    const bot = await listed();
    if ((await priceNow()) === price) return [liveBotPnl(bot, price, serviceNow()).unrealized, bot.pnlUnreal];
  }
}

/** Lets the service carry out a request, but loses the answer. */
function loseAnswerOf(path: string): void {
  // The present fetch is kept before the stub takes its place; otherwise the stub would call
  // itself.
  const { fetch } = globalThis;
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    // Waiting for the answer first means that the service has already acted when the error is
    // thrown. A TypeError is also what fetch gives when a connection fails. Requests to other
    // paths get their answers as usual.
    const answer = await fetch(url, init);
    if (url.endsWith(path)) throw new TypeError('The connection was cut');
    return answer;
  });
}

test('a grid bot whose deploy answer was lost trades, and shows the profit that the service reports', async () => {
  await movePrice(15);
  // Puts the list from before the deploy into the cache.
  await queryClient.fetchQuery(gridBotsQuery());
  loseAnswerOf('/grid/deploy');
  // This has to resolve although the answer is lost; a rejection would end the test here. The
  // message about the created bot, checked at the end, shows that the deploy was recognised as
  // done.
  await runMutation(deployGridBotMutation, grid);
  await runMutation(changeBotMutation, { bot: await listedGrid(), act: 'activate' });
  await movePrice(12);

  const bot = await listedGrid();
  expect(bot.trades).toBeGreaterThan(4);
  const [reckoned, booked] = await resultsOf(listedGrid);
  // One decimal digit means that the two results may differ by less than 0.05.
  expect(reckoned).toBeCloseTo(Number(booked), 1);

  await runMutation(changeOpenedBotMutation, { bot, act: 'stop-close' });
  expect(await listedGrid()).toMatchObject({ status: 'pending_activation', openLots: [] });
  // The whole list is compared, so it also shows that activating the bot adds no message of its
  // own.
  expect(told()).toEqual([
    'Grid bot created. Activate it in the list to start trading.',
    'Position closed. The bot is reset; start it again with Activate.',
  ]);
});

test('a short DCA bot sells by hand, is halted by its circuit breaker and can be started again', async () => {
  await movePrice(15);
  await runMutation(deployDcaBotMutation, dca);
  await runMutation(changeBotMutation, { bot: await listedDca(), act: 'activate' });
  // For a short bot the act named buy opens a position by selling, which is why the message speaks
  // of a manual sell.
  await runMutation(changeOpenedBotMutation, { bot: await listedDca(), act: 'buy' });
  await movePrice(14);
  const [reckoned, booked] = await resultsOf(listedDca);
  expect(reckoned).toBeCloseTo(Number(booked), 1);

  // The rise from 14 first fills both averaging orders, which with the manual sale makes the three
  // buys expected below, and then goes far enough for the breaker to halt the bot.
  await movePrice(19.5);
  const halted = onPair(await queryClient.fetchQuery(haltedBotsQuery()));
  await runMutation(restartHaltedBotMutation, halted);
  expect(await listedDca()).toMatchObject({ status: 'running', buysCount: 3 });
  expect(told()).toEqual(['Manual sell executed.']);
});

test('deploying a paper bot does not block a live bot with the same settings', async () => {
  await movePrice(15);
  const bot = { ...dca, paper_start_equity: 1000 };
  // Both deploys start together, so neither has finished when the other is sent, and both must
  // succeed.
  await Promise.all([runMutation(deployPaperBotMutation, bot), runMutation(deployDcaBotMutation, bot)]);
  expect(await listedDca()).toMatchObject({ pair });
});

test('a group pause stops the bots of one direction, and a group resume starts them again', async () => {
  await movePrice(15);
  await runMutation(deployDcaBotMutation, dca);
  await runMutation(changeBotMutation, { bot: await listedDca(), act: 'activate' });
  const shorts = { direction: 'short', exchange: null } as const;
  // One bot acted on and none failed means that the group held just the bot made here.
  const { acted, failed } = await runMutation(changeDcaGroupMutation, { act: 'pause', ...shorts });
  expect([acted?.length, failed?.length]).toEqual([1, 0]);
  expect((await listedDca()).status).toBe('paused');
  // The paused bot is now the one that a resume would reach, so the count for the opposite act is
  // 1.
  expect(await queryClient.fetchQuery(dcaGroupCountQuery('short', 'resume'))).toMatchObject({ total: 1 });
  await runMutation(changeDcaGroupMutation, { act: 'resume', ...shorts });
  expect((await listedDca()).status).toBe('running');
});

test('saving a grid bot tells whether everything or only its circuit breakers were changed', async () => {
  await movePrice(15);
  await runMutation(deployGridBotMutation, grid);
  // The grid itself is changed while the bot is not yet active. Once it runs, the second update
  // sends only a breaker, and the user is told about the brakes alone.
  const wider = { range_low: '9', range_high: '21', grid_count: 12, preset: 'custom' } as const;
  await runMutation(updateGridBotMutation, { bot: await listedGrid(), change: { breaker, ...wider } });
  expect(await listedGrid()).toMatchObject({ lowRange: 9, gridCount: 12 });
  await runMutation(changeBotMutation, { bot: await listedGrid(), act: 'activate' });
  const change = { breaker: { ...breaker, max_dd_pct: '25' } } as const;
  await runMutation(updateGridBotMutation, { bot: await listedGrid(), change });
  expect(await listedGrid()).toMatchObject({ maxDdPct: 25 });
  // The first message belongs to the deploy and is left out.
  expect(told().slice(1)).toEqual(['Changes saved.', "The bot's brakes were saved."]);
});

test('a new leverage applies from the next deal on, and the user is told so if one is open', async () => {
  await movePrice(15);
  await runMutation(deployDcaBotMutation, { ...dca, leverage: 8 });
  await runMutation(changeBotMutation, { bot: await listedDca(), act: 'activate' });
  // Nothing has been bought yet, so going from 8 to 5 takes effect at once and no message is due.
  // The manual trade then opens a deal at 5, and the later change to 2 has to wait: the bot
  // reports 2 as its setting and 5 as the leverage in use.
  const change = { ...dca, leverage: 5, clear_stop_loss: true, signal_filters: [], buy_time_utc: undefined };
  await runMutation(updateDcaBotMutation, { bot: await listedDca(), change });
  expect(told()).toEqual([]);
  await runMutation(changeBotMutation, { bot: await listedDca(), act: 'buy' });
  await runMutation(updateDcaBotMutation, { bot: await listedDca(), change: { ...change, leverage: 2 } });
  expect(await listedDca()).toMatchObject({ leverage: 2, leverageActive: 5 });
  expect(told()).toEqual([expect.stringMatching(/^The new leverage applies from the next deal/)]);
});

test('a paper bot whose deploy answer was lost trades at once, and can be paused, stopped and deleted', async () => {
  const paperBot = async () => onPair(await queryClient.fetchQuery({ ...paperDcaBotsQuery(), staleTime: 0 }));
  await movePrice(15);
  await queryClient.fetchQuery(paperDcaBotsQuery());
  loseAnswerOf('/dca-paper/deploy');
  // Unlike the shared settings, these trade without being asked: the first order fills at once and
  // needs no activation.
  await runMutation(deployPaperBotMutation, {
    ...dca,
    schedule_mode: 'continuous',
    first_buy_mode: 'instant',
    paper_start_equity: 1000,
  });
  // A price of 16 passes the first averaging order at 15.75 but not the second, which makes two
  // buys with the first one.
  await movePrice(16);
  expect(await paperBot()).toMatchObject({ status: 'RUNNING', buys_count: 2 });
  const change = async (act: 'pause' | 'resume' | 'stop' | 'delete') =>
    runMutation(changePaperBotMutation, { bot: await paperBot(), act });
  await change('pause');
  expect((await paperBot()).status).toBe('PAUSED');
  await change('resume');
  expect((await paperBot()).status).toBe('RUNNING');
  await change('stop');
  expect((await paperBot()).status).toBe('STOPPED');
  await change('delete');
  // The list no longer has the bot, so onPair throws, and that rejection is the proof.
  await expect(paperBot()).rejects.toThrow();
  expect(told()).toEqual([]);
});

const settings: GridBacktestRequest = { ...gridBacktest, pair, range_low: '10', range_high: '20' };

/** Uses a backtest as the builders do. */
function Builder() {
  // The form can change while a test runs, whereas args are the settings that run was called with.
  // Comparing the two tells whether the result shown belongs to older settings, which adds the
  // word “before”.
  const [form, setForm] = useState(settings);
  const { run, pending, answer, error, args } = useServiceMutation(runBacktestMutation);
  return (
    <>
      <button type="button" onClick={() => setForm({ ...form, capital: '600' })}>
        Change
      </button>
      <button type="button" onClick={() => run(form)}>
        Test
      </button>
      {pending && 'Running'}
      {answer &&
        `${answer.status} with ${answer.result?.total_fills} fills${areDifferent(args, form) ? ' before' : ''}`}
      <RefusalNote error={error} fallback={translate('dcaBuilder.backtestFailed')} />
    </>
  );
}

test('a backtest runs on while the form changes, and its result stays with the settings that were tested', async () => {
  await show(<Builder />);
  await press('Test');
  await see(() => expect(text()).toContain('Running'));
  // The change comes after the run has started, so the result must arrive marked as one for
  // earlier settings.
  await press('Change');
  await see(() => expect(text()).toMatch(/done with \d+ fills before/));

  // The second run fails, and then the refusal must stand alone: the result of the first run may
  // not remain beside it. The refusal appears in place, so no message is told either.
  await control({ do: 'answer', method: 'POST', path: '/backtest/run', status: 502 });
  await press('Test');
  await see(() => expect(text()).toContain('The backtest could not be run'));
  expect(text()).not.toContain('done');
  expect(told()).toEqual([]);
});
