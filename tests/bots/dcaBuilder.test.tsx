/*
 * Mounts the DCA builder without its surrounding application and compares what the form shows with
 * the bots that the service then lists. `openClone` begins a new bot from a sample, while
 * `openSaved` first deploys one and opens it for changes. The tests press and type by visible
 * text, bend single answers with `control` before the request is sent, and read the result back
 * through `onPair`. The last test leaves the form out and watches the plan behind it through a
 * small component.
 */
import { expect, test, vi } from 'vitest';
import { usePlan } from '#bots/builder/usePlan';
import DcaBuilder from '#bots/dca-builder/DcaBuilder';
import DcaBuilderHost from '#bots/dca-builder/DcaBuilderHost';
import { DCA_FORM } from '#bots/dca-builder/dcaForm';
import { dcaBotsQuery } from '#core/data/bots/botQueries';
import { profileQuery } from '#core/data/profile';
import { queryClient } from '#core/query/queryClient';
import { pairConflictStore } from '#core/stores/pairConflictStore';
import { toDcaBot } from '#engines/bots/DcaBot';
import { newDca } from '#engines/bots/dcaChoicesOf';
import { wireDca } from '#engines/bots/sampleBots';
import type { WireDcaBot } from '#records/dcaBots';
import { USUAL_DCA } from '#records/usualBots';
import { screenTest } from '#tests/screenTest';

const { call, control, press, see, show, text, type, value } = screenTest();

/** A pair on which nothing else trades. */
const pair = 'DOTUSDT';
/**
 * With a `staleTime` of 0 the list is fetched anew instead of taken from the cache. The answer
 * also lands in the shared cache, so mounted components that use this query see it.
 */
const onPair = async () =>
  (await queryClient.fetchQuery({ ...dcaBotsQuery(), staleTime: 0 })).items.filter((bot) => bot.pair === pair);

/**
 * Gives the names in document order, and an empty list as long as the chart has no lines.
 */
const chartLines = () => Array.from(document.querySelectorAll('[aria-label="Chart"] li'), (line) => line.textContent);

/**
 * The given settings come last and so replace the sample's. Returning only after the chart has
 * lines means that no test presses a button before there is a plan.
 */
async function openClone(settings: Partial<WireDcaBot> = {}) {
  const close = vi.fn();
  const source: WireDcaBot = { ...wireDca, pair, amount_per_buy: '20', volume_scale: '1.5', ...settings };
  await onPair();
  await show(<DcaBuilder cloneFrom={toDcaBot(source, 0)} onClose={close} />);
  await see(() => expect(chartLines()).not.toEqual([]));
  return close;
}

/**
 * Goes through the service instead of a sample object, so that the bot has a real id which later
 * requests can change.
 */
async function openSaved(settings: object = {}) {
  await call('POST /dca/deploy', { ...USUAL_DCA, pair, first_buy_mode: 'scheduled', ...settings });
  const [bot] = await onPair();
  if (!bot) throw new Error('The bot was not made');
  const close = vi.fn();
  await show(<DcaBuilder initialBot={bot} onClose={close} />);
  return { bot, close };
}

test('a new DCA bot has the settings that its form and its chart show', async () => {
  const close = await openClone();
  expect(chartLines()).toEqual(['TP', 'Entry', 'Avg', 'Avg 1', 'Avg 2', 'Avg 3']);
  // The text of label and value runs together without a space. Four orders are the entry and the
  // three averaging buys.
  await see(() => expect(text()).toContain('Planned buys4 orders'));
  await press('Deploy DCA bot');
  await see(() => expect(close).toHaveBeenCalledOnce());
  // The capital lock follows from the amounts: the entry of 20, then averaging buys of 20, 30 and
  // 45 with a scale of 1.5, which add up to 115.
  expect(await onPair()).toEqual([expect.objectContaining({ amountPerBuy: 20, soCount: 3, capitalLock: 115 })]);
});

test('a lost answer to the deploy request creates no second bot', async () => {
  const close = await openClone({ amount_per_buy: '25' });
  await control({ do: 'answer', method: 'POST', path: '/dca/deploy', cut: 'after' });
  await press('Deploy DCA bot');
  await see(() => expect(close).toHaveBeenCalledOnce());
  // An empty list would mean that the deploy had no effect, and two bots that a repeated request
  // was taken for a new one.
  expect(await onPair()).toHaveLength(1);
});

test('the form stays as it is if its pair was taken in the meantime', async () => {
  const close = await openClone();
  const details = { pair, conflict_with: ['manual'], variant: 'switch_split' };
  const detail = { error: { code: 'PAIR_ALREADY_ACTIVE', message: '', details } };
  await control({ do: 'answer', method: 'POST', path: '/dca/deploy', status: 409, body: { detail } });
  await press('Deploy DCA bot');
  // The conflict goes to a store outside the form, so the form itself has nothing to close or
  // reset.
  await see(() => expect(pairConflictStore.getState().conflict).not.toBeNull());
  expect(close).not.toHaveBeenCalled();
  await see(() => expect(text()).toContain('Planned buys4 orders'));
});

test('deploying without stop loss and breaker asks first, and the form shows why the service refuses', async () => {
  const close = await openClone({ amount_per_buy: '30' });
  // After these two presses neither brake is left, which is what makes the deploy button ask.
  await press('On breach');
  await press('Off');
  await press('Deploy DCA bot');
  await press('Cancel');
  expect(await onPair()).toEqual([]);
  // The code is one that the form can't know, so the message of the service has to be shown as it
  // is.
  const detail = { error: { code: 'SOMETHING_NEW', message: 'The exchange is asleep' } };
  await control({ do: 'answer', method: 'POST', path: '/dca/deploy', status: 400, body: { detail } });
  await press('Deploy DCA bot');
  await press('Yes, without a brake');
  await see(() => expect(text()).toContain('The exchange is asleep'));
  expect(close).not.toHaveBeenCalled();
});

// The service keeps the low level, and the form shows its mirror image. The first filter mirrors
// around 50: 20 is shown as 80, and 90 is kept as 10. The second mirrors around 0: −100 is shown
// as 100. There a typed 20 is corrected to 50 first, and so is kept as −50.
test.each([
  ['stoch_signal', 20, '80', '90', 10],
  ['cci_signal', -100, '100', '20', -50],
])('a bot that waits for highs shows and takes their level (%s)', async (filter, stored, shown, typed, kept) => {
  const close = await openClone({
    signal_filters: [filter],
    signal_filter_params: { [filter]: { mode: 'above', oversold: stored } },
  });
  await see(() => expect(value('Overbought at')).toBe(shown));
  await type('Overbought at', typed);
  await press('Deploy DCA bot');
  await see(() => expect(close).toHaveBeenCalledOnce());
  const [bot] = await onPair();
  expect(bot?.signalFilterParams).toEqual({ [filter]: { mode: 'above', oversold: kept } });
});

test('typed amounts stay while the bot trades on, and only valid ones are sent', async () => {
  const { close } = await openSaved();
  // An empty field, a comma that could separate thousands or decimals, and an amount that is too
  // small each have to block the button.
  for (const typed of ['', '65,000', '0.5']) {
    await type('Amount per buy', typed);
    await see(() => expect(document.querySelector('.deploy > .btn')?.matches('[aria-disabled="true"]')).toBe(true));
  }
  await type('Amount per buy', '120,5');
  // Changes the bot behind the open form, and the next line brings that change into the cache. The
  // typed text must survive it.
  await call(`PATCH /dca/${(await onPair())[0]?.id}/activate`);
  await onPair();
  expect(value('Amount per buy')).toBe('120,5');
  await press('Save changes');
  await see(() => expect(close).toHaveBeenCalledOnce());
  // The comma in “120,5” can only be a decimal one. The single field sets the first buy and the
  // averaging buys alike.
  expect(await onPair()).toEqual([expect.objectContaining({ amountPerBuy: 120.5, soSizeUsd: 120.5 })]);
});

test('more leverage needs a confirmation, less does not', async () => {
  const { close } = await openSaved({ leverage: 2, stop_loss_pct: '5' });
  await press('3×');
  await press('Save changes');
  await see(() => expect(text()).toContain('2× → 3×'));
  // The question lists only what changes, so the untouched stop loss must not appear in it.
  expect(text()).not.toContain('Stop loss5%');
  await press('Cancel');
  // Here “Off” means a leverage of 1. Going from 2 to 1 is saved without a question, whereas 3 was
  // asked about and cancelled.
  await press('Off');
  await press('Save changes');
  await see(() => expect(close).toHaveBeenCalledOnce());
  expect(await onPair()).toEqual([expect.objectContaining({ leverage: 1, stopLossPct: 5 })]);
});

test('the balance above a form belongs to the exchange that the bot will trade on', async () => {
  await show(<DcaBuilderHost onClose={vi.fn()} />);
  await see(() => expect(text()).toMatch(/BYBITAvailable\$.*bybit Perp/));
  // Begins the form, so that the new preference arrives while the user is already at work on it.
  await press('Short');
  await call('PATCH /profile', { preferred_exchange: 'binance' });
  await queryClient.refetchQueries(profileQuery());
  expect(text()).toMatch(/BYBITAvailable\$.*bybit Perp/);
  // A new form starts on the exchange that the user prefers now.
  await press('Lite');
  await see(() => expect(text()).toMatch(/BINANCEAvailable\$.*binance Perp/));
});

/**
 * Shows the bare plan as text, in which a missing price or minimum reads as “null”. A click
 * changes the pair.
 */
function Probe() {
  const { plan, act } = usePlan(DCA_FORM, () => newDca('new'));
  return (
    <button type="button" onClick={() => act(() => ({ pair: 'SOLUSDT' }))}>
      {`${plan.pair} ${plan.price} ${plan.limits.minBuy}`}
    </button>
  );
}

test("late answers for the previous pair don't change the plan for the new one", async () => {
  // Holds back the answers for the first pair long enough for the press below to come before them.
  const btc = { do: 'answer', method: 'GET', delayMs: 600 } as const;
  await control({ ...btc, path: '/markets/pair/BTCUSDT' });
  await control({ ...btc, path: '/dca/min-buy' });
  await show(<Probe />);
  await press('BTCUSDT null null');
  await see(() => expect(text()).toMatch(/^SOLUSDT \d+\.?\d* \d/));
  const shown = text();
  // Waits longer than the delay of 600 ms, so the late answers have arrived by the time the text
  // is compared.
  await new Promise((done) => setTimeout(done, 800));
  expect(text()).toBe(shown);
});
