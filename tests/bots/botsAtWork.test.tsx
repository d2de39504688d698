/*
 * Renders the bots screen against a service that the tests can steer, and checks what the user is
 * told when the two disagree. The helpers set a price, deploy and activate a bot through the
 * service, put the view into the address and only then show the screen. A direct call changes a
 * bot without the page knowing, as another tab would, and a refetch lets the page find out.
 * Answers can also be delayed, cut off or replaced by errors, which creates the races and failures
 * that many of these tests are about.
 */
import { expect, test, vi } from 'vitest';
import { goTo } from '#base/address';
import { pause } from '#base/pause';
import BotsScreen from '#bots/BotsScreen';
import { dcaBotsQuery, gridBotsQuery } from '#core/data/bots/botQueries';
import { queryClient } from '#core/query/queryClient';
import type { BreakerRequest } from '#records/bots';
import type { DcaDeployRequest } from '#records/dcaBots';
import type { GridDeployRequest } from '#records/gridBots';
import { USUAL_DCA, USUAL_GRID } from '#records/usualBots';
import { screenTest } from '#tests/screenTest';
import { priceJump } from './priceJump';

const { show, press, restHand, see, text, told, control, call } = screenTest();

const PAIR = 'DOTUSDT';

/** Buys only when the user presses "Buy now". */
const byHand: DcaDeployRequest = {
  ...USUAL_DCA,
  schedule_mode: 'manual',
  first_buy_mode: 'scheduled',
  pair: PAIR,
  direction: 'long',
  amount_per_buy: '100',
  leverage: 2,
};

/**
 * Looks the bot up by its pair, as the account may hold other bots as well. Undefined once the bot
 * is deleted.
 */
async function ownBot() {
  const { items } = await call('GET /dca');
  return items.find(({ pair }: { readonly pair: string }) => pair === PAIR);
}

/** Starts a bot without a position, and opens the list with it. */
async function openList(settings: Partial<DcaDeployRequest> = {}): Promise<string> {
  // The price comes first, so that the bot starts at 5; later tests calculate from that.
  // Activation buys nothing with the settings of byHand, which leaves the bot running without a
  // position.
  await control({ do: 'setPrice', symbol: PAIR, price: 5 });
  await call('POST /dca/deploy', { ...byHand, ...settings });
  const { id } = await ownBot();
  await call(`PATCH /dca/${id}/activate`);
  goTo({ query: { tab: 'Bots', bview: 'earn-dca' } });
  await show(<BotsScreen onNav={vi.fn()} />);
  return id;
}

async function openPage(): Promise<string> {
  const id = await openList();
  await press(`Detail ${PAIR}`);
  await see(() => expect(text()).toContain('Buy now'));
  return id;
}

/**
 * The brakes are merged into the usual breaker, so a test names only what it changes. The settings
 * are spread last, and a breaker among them would replace the merged one.
 */
async function startGrid(brakes: Partial<BreakerRequest>, settings?: Partial<GridDeployRequest>): Promise<string> {
  await control({ do: 'setPrice', symbol: PAIR, price: 15 });
  const breaker = { ...USUAL_GRID.breaker, ...brakes };
  const { id } = await call('POST /grid/deploy', {
    ...USUAL_GRID,
    pair: PAIR,
    range_low: '10',
    range_high: '20',
    breaker,
    ...settings,
  });
  await call(`PATCH /grid/${id}/activate`);
  return id;
}

async function showGrids(): Promise<void> {
  goTo({ query: { tab: 'Bots', bview: 'earn-grid' } });
  await show(<BotsScreen onNav={vi.fn()} />);
}

/**
 * Asks again for the list of DCA bots and, because of the exact key, for no other query that
 * starts with the same key. Await it when the page must know the news before the next step.
 */
const poll = () => queryClient.refetchQueries({ queryKey: dcaBotsQuery().queryKey, exact: true });
/** Confirms the open question. */
const confirm = () => [...document.querySelectorAll<HTMLElement>('[role="dialog"] button')].at(-1)?.click();
/**
 * Compares the start of the visible text, not the accessible name, and takes the last match in the
 * document. It gives undefined when there is none, which serves as proof that an action is no
 * longer offered.
 */
const button = (name: string) =>
  [...document.querySelectorAll('button')].findLast(({ textContent }) => textContent?.startsWith(name));

// The most that a buy can cost is the amount per buy times the dynamic multiplier: 100, or 100 × 2
// = 200. The leverage of 2 does not enter into it.
test.each([
  ['up to $100', {}],
  ['up to $200', { buy_size_mode: 'dynamic', dynamic_multiplier: '2' }],
] as const)('before a buy by hand the user is told that it costs %s', async (most, settings) => {
  await openList(settings);
  await press(`Buy now ${PAIR}`);
  await see(() => expect(text()).toContain(most));
});

test('a new DCA bot says that it needs its activation, and the question before it that it then buys at once', async () => {
  await call('POST /dca/deploy', { ...byHand, first_buy_mode: 'instant' });
  goTo({ query: { tab: 'Bots', bview: 'earn-dca' } });
  await show(<BotsScreen onNav={vi.fn()} />);
  await see(() => expect(text()).toMatch(/Next purchase ?Needs activation/));
  await press(`Activate ${PAIR}`);
  await see(() => expect(text()).toContain('The first buy happens at market as soon as you start the bot'));
});

test('after a lost answer to "Buy now" the page shows the buy, and does not suggest a second one', async () => {
  const id = await openPage();
  // The service carries out the buy, but its answer gets lost. The page cannot know the outcome
  // from the request and has to look it up, and the single fill at the end proves that nothing was
  // sent twice.
  await control({ do: 'answer', method: 'POST', path: `/dca/${id}/manual-buy`, cut: 'after' });
  await press('Buy now');
  await see(() => expect(text()).toContain('Invested$100'));
  expect(told()).toEqual([expect.stringMatching(/look|check/i)]);
  expect((await call(`GET /dca/${id}/fills`)).items).toHaveLength(1);
});

test('a poll sent before a pause and answered after it does not show the bot as running', async () => {
  await openList();
  await see(() => expect(text()).toContain('Paused1'));
  await control({ do: 'answer', method: 'GET', path: '/dca', delayMs: 1_000 });
  // Deliberately not awaited: the delayed answer has to be still on its way when the pause is
  // pressed. Awaiting it would bring the answer in before the pause, and there would be no race.
  poll();
  await press(`Pause ${PAIR}`);
  await see(() => expect(text()).toContain('Paused2'));
  // Longer than the delay of 1,000 ms, so the late answer has arrived by now. The check after it
  // is made once, because the text was right before and must simply have stayed so.
  await pause(1_200);
  expect(text()).toContain('Paused2');
});

test('a bot that is paused in the list of active ones stays there, so that no other bot moves under the pointer', async () => {
  await openList();
  await press(`Pause ${PAIR}`);
  await see(() => expect(text()).toContain('Paused2'));
  expect(text()).toContain(`${PAIR}custom`);
  // Changing the filter and coming back builds the list of active bots anew, and only then may the
  // paused bot drop out of it.
  for (const chip of ['Paused2', 'Active1']) await press(chip);
  await see(() => expect(text()).not.toContain(`${PAIR}custom`));
});

test('between two deals the first page shows what a DCA bot has won', async () => {
  // The first page must speak of this one bot, so the others have to go. The rise from 5 to 5.2
  // then closes the deal, which leaves $0 invested beside a profit.
  for (const { id } of (await call('GET /dca')).items) await call(`DELETE /dca/${id}`);
  const id = await openList();
  await call(`POST /dca/${id}/manual-buy`);
  await control(...priceJump(PAIR, 5.2));
  await poll();
  await press('Back');
  await see(() => expect(text()).toMatch(/\$0 invested\+\$\d/));
});

test('the list keeps its scroll position when the user comes back from a bot', async () => {
  await openList();
  await see(() => expect(button('Pause')).toBeDefined());
  window.scrollTo(0, 700);
  await press(`Detail ${PAIR}`);
  await see(() => expect(window.scrollY).toBe(0));
  await press('Back to the DCA bots');
  await see(() => expect(window.scrollY).toBe(700));
});

test('the page of a bot names a pause by hand, no breaker that is off, and no limit of $0', async () => {
  const id = await openPage();
  await see(() => expect(text()).toContain('No breaker has tripped'));
  // Paused through the service and not on the page, so the page learns of it only from the poll
  // that follows.
  await call(`PATCH /dca/${id}/pause`);
  await poll();
  await see(() => expect(text()).toContain('⏸ Paused by hand'));
  expect(text()).toContain('The Max DD breaker and the Daily loss breaker of this bot are off.');
  expect(text()).not.toContain('Position protection');
  await press('Configuration');
  await see(() => expect(text()).toContain('Capital lockno limit'));
  expect(text()).toContain('CapLock no limit');
  await press('Stop & Sell');
  await see(() => expect(text()).toContain('Capital lockno limitNo position is open'));
});

test('the open page of a grid bot shows the breaker that halted it, and all its trades', async () => {
  const id = await startGrid({ max_dd_action: 'pause', max_dd_pct: '5' });
  const own = async () => (await call('GET /grid')).items.find((bot: { readonly id: string }) => bot.id === id);
  for (const act of ['pause', 'resume']) await call(`PATCH /grid/${id}/${act}`);
  await showGrids();
  await press(`Detail ${PAIR}`);
  // Gives NaN as long as the page shows no number of trades. NaN equals no count of the service,
  // so the check cannot pass too early.
  const trades = () => Number(/Trades(\d+)/.exec(text())?.[1]);
  await see(async () => expect(trades()).toBe((await own()).fills_count));

  // The fall from 15 to 11 is far more than the breaker allows. The clock has to move on after the
  // price is set, and the refetch comes last so that it brings the halted bot.
  await control({ do: 'setPrice', symbol: PAIR, price: 11 });
  await control({ do: 'moveClock', ms: 60_000 });
  await queryClient.refetchQueries({ queryKey: gridBotsQuery().queryKey, exact: true });
  await see(() => expect(text()).toContain('⚠ Max drawdown breaker'));
  await see(async () => expect(trades()).toBe((await own()).fills_count));
});

test('a bot that its daily loss limit has paused is said to go on by itself', async () => {
  // With the drawdown breaker off, the daily loss limit is the one left to stop the bot on its way
  // down to 11.
  await startGrid({ max_dd_action: 'off', daily_loss_limit: '50' });
  await control(...priceJump(PAIR, 11));
  goTo({ query: { tab: 'Bots', bview: 'earn-rem' } });
  await show(<BotsScreen onNav={vi.fn()} />);
  await see(() => expect(text()).toContain('It resumes by itself'));
  await showGrids();
  await press('Paused1');
  await press(`Detail ${PAIR}`);
  await see(() => expect(text()).toMatch(/⏸ Daily loss breaker ?It resumes by itself/));
});

test('the losses of a grid are compared with the limits that were set, and with none that is off', async () => {
  await startGrid({ max_dd_action: 'off', max_dd_pct: '5', daily_loss_limit: '7.5' });
  await showGrids();
  const tiles = () => [...document.querySelectorAll('.bot-tile')].map(({ textContent }) => textContent);
  // Between the number of grids and the capital the pattern allows no '·', so a further part for
  // the drawdown limit, which is set but switched off, would make it fail.
  await see(() => expect(tiles()).toContainEqual(expect.stringMatching(/^DOT.* grids[^·]*\$1,000/)));
  await press(`Detail ${PAIR}`);
  await see(() => expect(text()).toMatch(/Daily loss breaker \$0\.\d\d \/ \$7\.50/));
  await press('Configuration');
  await see(() => expect(text()).toContain('Daily $7.50'));
});

test('a grid tells that the price has left its range, and what will end it', async () => {
  // These two percentages are given as fractions: 0.05 is shown as 5.0% and 0.1 as 10.0%. The
  // price then goes to 9.8, just below the lower end of the range.
  await startGrid({}, { stop_loss_pct: '0.05', take_profit_pct: '0.1', trailing_up_levels: 3 });
  await control(...priceJump(PAIR, 9.8));
  await showGrids();
  await see(() => expect(text()).toContain('$10.00±50.0% · price outside the range$20.00'));
  await press(`Detail ${PAIR}`);
  await press('Configuration');
  await see(() => expect(text()).toContain('AdvancedStop loss 5.0% · Take profit 10.0% · Trailing up 3'));
});

test('a confirmation does nothing once the bot has changed', async () => {
  const id = await openPage();
  await press('Stop & Sell');
  await see(() => expect(text()).toContain('No position is open; the bot is only reset.'));
  await call(`POST /dca/${id}/manual-buy`);
  await poll();
  await see(() => expect(text()).toContain('The bot has changed since this was asked.'));
  // The question was asked when there was no position, and a buy has been made since. Confirming
  // must not sell it: the bot still has its one buy and runs on, and the dialog stays open until
  // Cancel.
  confirm();
  await press('Cancel');
  expect(await ownBot()).toMatchObject({ status: 'running', buys_count: 1 });
});

test('deleting a bot that was started elsewhere says that its position is closed, and waits until that is known', async () => {
  await control({ do: 'setPrice', symbol: PAIR, price: 5 });
  await call('POST /dca/deploy', byHand);
  goTo({ query: { tab: 'Bots', bview: 'earn-dca' } });
  await show(<BotsScreen onNav={vi.fn()} />);
  await see(() => expect(button('Activate')).toBeDefined());
  const { id } = await ownBot();
  await call(`PATCH /dca/${id}/activate`);
  // The page still believes that the bot is not active, so it has to look again before it asks.
  // Only two answers fail, so that the second press can succeed.
  await control({ do: 'answer', method: 'GET', path: '/dca', status: 503, times: 2 });
  await press(`Delete the DCA bot of ${PAIR}`);
  await see(() => expect(told()).toEqual([expect.stringContaining('so nothing was done')]));
  await restHand();
  await press(`Delete the DCA bot of ${PAIR}`);
  await see(() => expect(text()).toContain('position or inventory closed at market right now'));
});

test('a position can be closed while the bots fail to load, and the question says what is not known', async () => {
  await openPage();
  // Enough failures to last through the whole test. Unlike the deletion above, closing a position
  // goes ahead without the lookup, and the question admits what is unknown.
  await control({ do: 'answer', method: 'GET', path: '/dca', status: 503, times: 9 });
  await press('Stop & Sell');
  await see(() => expect(text()).toContain('The bot could not be looked up just now.'));
  confirm();
  await see(() => expect(told()).toEqual([expect.stringContaining('The bot is reset')]));
});

test.each([
  ['was deleted in another tab', (id: string) => call(`DELETE /dca/${id}`).then(poll)],
  [
    'was deleted by a request whose answer was lost',
    async (id: string) => {
      await control({ do: 'answer', method: 'DELETE', path: `/dca/${id}`, cut: 'after' });
      await press('Configuration');
      await press('Delete');
      await see(() => expect(text()).toContain('State: RUNNING'));
      confirm();
    },
  ],
])('the page of a bot that %s says so, and offers no more actions', async (_, remove) => {
  await remove(await openPage());
  await see(() => expect(text()).toContain('This bot has been deleted'));
  expect([button('Buy now'), button('Stop & Sell'), button('Pause')]).toEqual([undefined, undefined, undefined]);
});

test('the price no longer changes the result of a bot that was deleted elsewhere', async () => {
  const id = await openPage();
  await call(`POST /dca/${id}/manual-buy`);
  await poll();
  const net = () => /Unrealised \(net\)\D*[\d.]+/.exec(text())?.[0];
  // A buy of $100 with leverage 2 holds $200 at a price of 5, which is 40 coins. At 4 they have
  // lost about $40, and the pattern below leaves room from 30 to 49.
  await control({ do: 'setPrice', symbol: PAIR, price: 4 });
  await queryClient.refetchQueries();
  await see(() => expect(net()).toMatch(/[34]\d\./));
  const last = net();
  await call(`DELETE /dca/${id}`);
  await poll();
  await see(() => expect(text()).toContain('This bot has been deleted'));
  // At 8 the 40 coins would be about $120 in profit, so a result that still followed the price
  // would clearly differ from the one noted before the deletion.
  await control(...priceJump(PAIR, 8));
  await queryClient.refetchQueries({ queryKey: ['markets'] });
  expect(net()).toBe(last);
});

test('an action on a bot that was deleted elsewhere explains why it failed', async () => {
  const id = await openList();
  await see(() => expect(button('Pause')).toBeDefined());
  await call(`DELETE /dca/${id}`);
  await press(`Pause ${PAIR}`);
  await see(() => expect(told()).toHaveLength(1));
  await see(() => expect(text()).not.toContain('DOT'));
});

test('a group pause names the bots that it could not pause', async () => {
  await openList();
  const report = { acted: [{ bot_id: 'a' }], skipped: [], failed: [{ bot_id: 'b-1' }, { bot_id: 'b-2' }] };
  // The report is made up, so no bot is really paused. The page has to take the names from the
  // failed entries of the answer.
  await control({ do: 'answer', method: 'POST', path: '/dca/group/pause', status: 200, body: report });
  await press('Pause all BUY');
  await press('Yes, pause the group');
  await see(() => expect(text()).toContain('b-1, b-2'));
});

test('confirming a question from before the device slept asks it again', async () => {
  await openPage();
  await press('Stop & Sell');
  await see(() => expect(text()).toContain('No position is open'));
  const question = document.querySelector('[role="dialog"]');
  // Only the date is faked, ten minutes ahead. Timers keep running as usual, so the waiting in
  // this test still works.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 10 * 60_000 });
  confirm();
  // The new question may have the same words as the old one, so the elements themselves are
  // compared.
  await see(() => expect([...document.querySelectorAll('[role="dialog"]')].at(-1)).not.toBe(question));
  vi.useRealTimers();
  await press('Cancel');
  expect(await ownBot()).toMatchObject({ status: 'running' });
});
