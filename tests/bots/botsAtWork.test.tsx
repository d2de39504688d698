// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest';
import { goTo } from '#base/address';
import { pause } from '#base/pause';
import BotsScreen from '#bots/BotsScreen';
import { dcaBotsQuery, gridBotsQuery } from '#core/data/bots/botQueries';
import { queryClient } from '#core/query/queryClient';
import type { DcaDeployRequest } from '#records/dcaBots';
import { USUAL_DCA, USUAL_GRID } from '#records/usualBots';
import { screenTest } from '#tests/screenTest';

vi.mock('#bots/charts/BotChart', () => ({ BotChart: () => null }));

const { show, press, see, text, told, control, call } = screenTest();

const PAIR = 'DOTUSDT';

/** It buys by hand alone. */
const byHand: DcaDeployRequest = {
  ...USUAL_DCA,
  schedule_mode: 'manual',
  first_buy_mode: 'scheduled',
  pair: PAIR,
  direction: 'long',
  amount_per_buy: '100',
  leverage: 2,
};

async function ownBot() {
  const { items } = await call('GET /dca');
  return items.find(({ pair }: { readonly pair: string }) => pair === PAIR);
}

/** Starts one that has nothing yet, and opens its list. */
async function openList(): Promise<string> {
  await control({ do: 'setPrice', symbol: PAIR, price: 5 });
  await call('POST /dca/deploy', byHand);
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

const poll = () => queryClient.refetchQueries({ queryKey: dcaBotsQuery().queryKey, exact: true });
/** Gives the yes to what is asked. */
const confirm = () => [...document.querySelectorAll<HTMLElement>('[role="dialog"] button')].at(-1)?.click();
const button = (name: string) =>
  [...document.querySelectorAll('button')].findLast(({ textContent }) => textContent?.startsWith(name));

test('after a lost answer to "Buy now" the page shows what was bought, and nobody is told to try again', async () => {
  const id = await openPage();
  await control({ do: 'answer', method: 'POST', path: `/dca/${id}/manual-buy`, cut: 'after' });
  await press('Buy now');
  await see(() => expect(text()).toContain('Invested$100'));
  expect(told()).toEqual([expect.stringMatching(/look|check/i)]);
  expect((await call(`GET /dca/${id}/fills`)).items).toHaveLength(1);
});

test('a poll that was asked for before a pause, and is answered after it, starts nothing on screen', async () => {
  await openList();
  await see(() => expect(text()).toContain('Paused1'));
  await control({ do: 'answer', method: 'GET', path: '/dca', delayMs: 1_000 });
  poll();
  await press(`Pause ${PAIR}`);
  await see(() => expect(text()).toContain('Paused2'));
  await pause(1_200);
  expect(text()).toContain('Paused2');
});

test('the list stands where it was left when its user comes back from a bot', async () => {
  await openList();
  await see(() => expect(button('Pause')).toBeDefined());
  window.scrollTo(0, 700);
  await press(`Detail ${PAIR}`);
  await see(() => expect(window.scrollY).toBe(0));
  await press('Back to the DCA bots');
  await see(() => expect(window.scrollY).toBe(700));
});

test('the page of a bot that was paused by hand says so, promises no brake that is off, and calls no limit $0', async () => {
  const id = await openPage();
  await see(() => expect(text()).toContain('No breaker has tripped'));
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

test('the open page of a grid names the brake that has halted it, and all of its trades', async () => {
  await control({ do: 'setPrice', symbol: PAIR, price: 15 });
  const breaker = { ...USUAL_GRID.breaker, max_dd_action: 'pause', max_dd_pct: '5' };
  await call('POST /grid/deploy', { ...USUAL_GRID, pair: PAIR, range_low: '10', range_high: '20', breaker });
  const own = async () => (await call('GET /grid')).items.find(({ pair }: { readonly pair: string }) => pair === PAIR);
  const { id } = await own();
  for (const act of ['activate', 'pause', 'resume']) await call(`PATCH /grid/${id}/${act}`);
  goTo({ query: { tab: 'Bots', bview: 'earn-grid' } });
  await show(<BotsScreen onNav={vi.fn()} />);
  await press(`Detail ${PAIR}`);
  const trades = () => Number(/Trades(\d+)/.exec(text())?.[1]);
  await see(async () => expect(trades()).toBe((await own()).fills_count));

  await control({ do: 'setPrice', symbol: PAIR, price: 11 });
  await control({ do: 'moveClock', ms: 60_000 });
  await queryClient.refetchQueries({ queryKey: gridBotsQuery().queryKey, exact: true });
  await see(() => expect(text()).toContain('⚠ Max drawdown breaker'));
  await see(async () => expect(trades()).toBe((await own()).fills_count));
});

test('a yes to what no longer holds is not taken', async () => {
  const id = await openPage();
  await press('Stop & Sell');
  await see(() => expect(text()).toContain('No position is open; the bot is only reset.'));
  await call(`POST /dca/${id}/manual-buy`);
  await poll();
  await see(() => expect(text()).toContain('The bot has changed since this was asked.'));
  confirm();
  await press('Cancel');
  expect(await ownBot()).toMatchObject({ status: 'running', buys_count: 1 });
});

test.each([
  ['another tab has deleted', (id: string) => call(`DELETE /dca/${id}`).then(poll)],
  [
    'was deleted with an answer that is lost',
    async (id: string) => {
      await control({ do: 'answer', method: 'DELETE', path: `/dca/${id}`, cut: 'after' });
      await press('Configuration');
      await press('Delete');
      await see(() => expect(text()).toContain('State: RUNNING'));
      confirm();
    },
  ],
])('the page of a bot that %s says so, and does nothing more to it', async (_, remove) => {
  await remove(await openPage());
  await see(() => expect(text()).toContain('This bot has been deleted'));
  expect([button('Buy now'), button('Stop & Sell'), button('Pause')]).toEqual([undefined, undefined, undefined]);
});

test('what a bot was asked to do in another tab meanwhile is refused in words', async () => {
  const id = await openList();
  await see(() => expect(button('Pause')).toBeDefined());
  await call(`DELETE /dca/${id}`);
  await press(`Pause ${PAIR}`);
  await see(() => expect(told()).toHaveLength(1));
  await see(() => expect(text()).not.toContain('DOT'));
});

test('a group pause names the bots that it could not stop', async () => {
  await openList();
  const report = { acted: [{ bot_id: 'a' }], skipped: [], failed: [{ bot_id: 'b-1' }, { bot_id: 'b-2' }] };
  await control({ do: 'answer', method: 'POST', path: '/dca/group/pause', status: 200, body: report });
  await press('Pause all BUY');
  await press('Yes, pause the group');
  await see(() => expect(text()).toContain('b-1, b-2'));
});

test('a yes from before the device slept stops nothing: the question is put anew', async () => {
  await openPage();
  await press('Stop & Sell');
  await see(() => expect(text()).toContain('No position is open'));
  const question = document.querySelector('[role="dialog"]');
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 10 * 60_000 });
  confirm();
  await see(() => expect([...document.querySelectorAll('[role="dialog"]')].at(-1)).not.toBe(question));
  vi.useRealTimers();
  await press('Cancel');
  expect(await ownBot()).toMatchObject({ status: 'running' });
});
