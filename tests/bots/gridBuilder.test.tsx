/*
 * Mounts the grid builder without its surrounding application and checks which input it accepts,
 * what it sends and what it keeps while the world around it changes. Most forms start either empty
 * or from `template`, and one edits a bot that the service has made. The tests type through
 * `typeAndLeave`, read the reason for a blocked button with `whyNot`, and compare the outcome with
 * the bots from `gridBots`. Prices, delays and failures are arranged with `control` before the
 * form asks for them. Two tests also include the DCA builder or the bare plan.
 */
import { expect, test, vi } from 'vitest';
import { usePlan } from '#bots/builder/usePlan';
import DcaBuilder from '#bots/dca-builder/DcaBuilder';
import GridBuilder from '#bots/grid-builder/GridBuilder';
import { GRID_FORM } from '#bots/grid-builder/gridBuilderForm';
import { gridBotsQuery } from '#core/data/bots/botQueries';
import { credentialsQuery } from '#core/data/exchangeKeys';
import { profileQuery } from '#core/data/profile';
import { queryClient } from '#core/query/queryClient';
import { pairConflictStore } from '#core/stores/pairConflictStore';
import { type GridBot, toGridBot } from '#engines/bots/GridBot';
import { gridActs } from '#engines/bots/gridActs';
import { NEW_GRID } from '#engines/bots/gridChoices';
import { gridCloneOf } from '#engines/bots/gridCloneOf';
import { wireGrid } from '#engines/bots/sampleBots';
import { USUAL_DCA, USUAL_GRID } from '#records/usualBots';
import { screenTest } from '#tests/screenTest';

const { call, control, press, see, show, text, told } = screenTest();

/** A pair on which nothing else trades. */
const pair = 'DOTUSDT';
const range = { range_low: '10', range_high: '20' } as const;
/**
 * Built once from the sample bot and then only copied: `showClone` spreads it into a new object,
 * so a change for one test doesn't reach the next.
 */
const template = gridCloneOf(toGridBot({ ...wireGrid, ...range, pair, preset: 'balanced', leverage: 2 }, Date.now()));

/**
 * A `staleTime` of 0 forces a new request. The answer replaces the cached list, which is also how
 * an open form learns that its bot has changed.
 */
const gridBots = async () => (await queryClient.fetchQuery({ ...gridBotsQuery(), staleTime: 0 })).items;

/**
 * Throws if there is none, so that a failed deploy is reported as such and not as a missing
 * property.
 */
async function gridOnPair(): Promise<GridBot> {
  const bot = (await gridBots()).find((listed) => listed.pair === pair);
  if (!bot) throw new Error(`There is no grid bot on ${pair}`);
  return bot;
}

async function showClone(change: Partial<GridBot> = {}) {
  // Puts the price in the middle of the range from 10 to 20 before the form opens, so that the
  // bounds lie around it.
  await control({ do: 'setPrice', symbol: pair, price: 15 });
  const onClose = vi.fn();
  await show(<GridBuilder cloneFrom={{ ...template, ...change }} onClose={onClose} />);
  return onClose;
}

/** Tooltip with the reason why a button is disabled. */
const whyNot = (name: string) =>
  [...document.querySelectorAll<HTMLElement>('[aria-disabled=true]')].find((off) => off.textContent === name)?.title;

/** Finds a number field by its label, which a slider beside it shares. */
function fieldNamed(name: string): HTMLInputElement {
  // The name comes from the element that labels the field. A field without such a label has the
  // name `undefined` and is never found.
  const fields = [...document.querySelectorAll<HTMLInputElement>('input.n')];
  const nameOf = (field: HTMLInputElement) =>
    document.getElementById(field.getAttribute('aria-labelledby') ?? '')?.textContent;
  const found = fields.find((field) => nameOf(field) === name);
  if (!found) throw new Error(`There is no ${name} among: ${fields.map(nameOf)}`);
  return found;
}

async function typeAndLeave(name: string, typed: string): Promise<void> {
  // Waits for the field, which may not be there yet when the form has just been shown.
  const field = await see(() => fieldNamed(name));
  field.focus();
  // Calls the setter of the prototype, because React puts its own on the element to track the
  // value. Setting it the usual way would make React take the event below for no change and ignore
  // it.
  Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')?.set?.call(field, typed);
  // Has to bubble, since React listens at the root and not at the field.
  field.dispatchEvent(new Event('input', { bubbles: true }));
  // Leaving the field is part of the input, because the form may rewrite the typed text then.
  field.blur();
}

test("a new grid bot has the settings of the form, and wrong input can't be sent", async () => {
  const onClose = await showClone();
  await see(() => expect(whyNot('Deploy grid bot')).toBeUndefined());
  // Each wrong value is put right before the next one is typed, so the tooltip can name only one
  // reason. The low bound of 25 is wrong because the upper one is 20.
  for (const [field, wrong, why, right] of [
    ['Capital', '1,500', 'Must be 1 to 10000.', '250'],
    ['Leverage', '500', 'Must be a whole number from 1 to 125.', '3'],
    ['Low', '25', 'The upper bound must be above the lower one.', '12'],
  ] as const) {
    await typeAndLeave(field, wrong);
    await see(() => expect(whyNot('Deploy grid bot')).toBe(why));
    await typeAndLeave(field, right);
  }
  await press('Deploy grid bot');
  await see(() => expect(onClose).toHaveBeenCalled());
  const { lowRange, highRange, gridCount, capital, leverage, preset } = await gridOnPair();
  // The bounds are the typed 12 and the template's 20. The grid count was never touched and comes
  // from the sample, and the typed values leave the preset as it was.
  expect([lowRange, highRange, gridCount, capital, leverage, preset]).toEqual([12, 20, 9, 250, 3, 'balanced']);
  expect(told()).toEqual(['Grid bot created. Activate it in the list to start trading.']);
});

test('the summary shows to the cent what will be sent', async () => {
  // Grid bots keep the stop loss as a fraction, so the 0.05 below has to be shown as 5.0%.
  const uneven = { allocationMode: 'custom', allocationMultiplier: 1.7 };
  await showClone({ direction: 'short', trailingUpLevels: 2, trailingDownLevels: 1, stopLossPct: 0.05, ...uneven });
  await typeAndLeave('Capital', '250.5');
  await typeAndLeave('Daily loss limit', '0');
  const review = () => document.querySelector('.grid-review')?.textContent;
  // The text of the rows runs together. Because the stop loss must follow the allocation directly,
  // a row between them would fail as well.
  await see(() =>
    expect(review()).toMatch(/Capital\$250\.50.*Daily loss limitOff.*AllocationCustom 1\.7×Stop loss5\.0%/),
  );
  // The clone has trailing levels of 2 and 1, but the summary of this short bot must not list
  // them.
  expect(review()).not.toContain('Trailing');
});

test('the form stays as it is if its pair was taken in the meantime', async () => {
  const onClose = await showClone();
  await typeAndLeave('Capital', '250');
  // Makes a real conflict: a DCA bot starts on the pair after the grid form was begun, and the
  // service itself refuses the deploy.
  const { id } = await call('POST /dca/deploy', { ...USUAL_DCA, pair });
  await call(`PATCH /dca/${id}/activate`);
  await press('Deploy grid bot');
  await see(() => expect(pairConflictStore.getState().conflict).not.toBeNull());
  expect(onClose).not.toHaveBeenCalled();
  expect(fieldNamed('Capital').value).toBe('250');
});

test('the form stays as it is while the bot changes, and only saves what a started bot can change', async () => {
  await control({ do: 'setPrice', symbol: pair, price: 15 });
  const { id } = await call('POST /grid/deploy', { ...USUAL_GRID, ...range, pair });
  const onClose = vi.fn();
  await show(<GridBuilder initialBot={await gridOnPair()} onClose={onClose} />);
  // Both values are typed before the bot changes. Once it has started, the first can still be
  // saved and the second can't.
  await typeAndLeave('Max drawdown stop', '30');
  await typeAndLeave('Low', '12');
  // Changes the structure and the brake behind the form, then starts the bot. The form only learns
  // of it when the list is fetched again below.
  const wider = { range_low: '9', range_high: '21', grid_count: 12, preset: 'custom' };
  await call(`PATCH /grid/${id}`, { breaker: { ...USUAL_GRID.breaker, max_dd_pct: '40' }, ...wider });
  await call(`PATCH /grid/${id}/activate`);
  await gridBots();
  await see(() => expect(text()).toContain('Structure is locked'));
  expect(fieldNamed('Max drawdown stop').value).toBe('30');
  await press('Save changes');
  await press('Yes, save it');
  await see(() => expect(onClose).toHaveBeenCalled());
  // The typed 30 wins over the 40 that the service had meanwhile. The low bound stays at the
  // service's 9, so the typed 12 was not sent, and the 12 here is the new grid count.
  expect(await gridOnPair()).toMatchObject({ maxDdPct: 30, lowRange: 9, gridCount: 12 });
  expect(told()).toEqual(["The bot's brakes were saved."]);
});

test('a begun form keeps its exchange when the user prefers another one', async () => {
  // Before the profile has loaded, the exchange is only a guess.
  await queryClient.fetchQuery(profileQuery());
  await show(<GridBuilder onClose={vi.fn()} />);
  await see(() => expect(text()).toContain('BYBIT'));
  // Typing is what makes this a begun form, and so it has to come before the preference changes.
  await typeAndLeave('Low', '60000');
  await call('PATCH /profile', { preferred_exchange: 'binance' });
  await queryClient.refetchQueries(profileQuery());
  expect(text()).toContain('BYBIT');
  expect(text()).not.toContain('BINANCE');
});

test('a button raises a capital that is too small for the pair', async () => {
  await show(<GridBuilder onClose={vi.fn()} />);
  await see(() => expect(whyNot('Deploy grid bot')).toBe("The order at each level is below the exchange's minimum."));
  // Takes the amount from the button's own text, so the test doesn't depend on the minimum of the
  // exchange.
  const [, enough = ''] = /Use \$(\d+)/.exec(text()) ?? [];
  await press(`Use $${enough}`);
  await see(() => expect(whyNot('Deploy grid bot')).toBeUndefined());
  expect(fieldNamed('Capital').value).toBe(enough);
});

test('without a suggested range, the range lies around the current price', async () => {
  // Fails up to nine times, so that repeated requests don't get a suggestion after all.
  await control({ do: 'answer', method: 'GET', path: '/grid/suggest-range*', status: 503, times: 9 });
  await control({ do: 'setPrice', symbol: 'BTCUSDT', price: 50_000 });
  await show(<GridBuilder onClose={vi.fn()} />);
  // A precision of −3 allows a difference of less than 500. The expected bounds are 8% above and
  // below 50,000, which gives 54,000 and 46,000.
  await see(() => expect(Number(fieldNamed('High').value)).toBeCloseTo(54_000, -3));
  expect(Number(fieldNamed('Low').value)).toBeCloseTo(46_000, -3);
  // The price shows what the comma means.
  await typeAndLeave('High', '55,000');
  // Read as a decimal, the text would be 55, far from a price of 50,000. So it has to mean 55000,
  // and the field is rewritten without the comma.
  await see(() => expect(fieldNamed('High').value).toBe('55000'));
});

/**
 * Without an argument each exchange equals itself in the comparison, so no key is skipped and all
 * are deleted. The last step refreshes the cache, from which the forms learn which keys are left.
 */
async function removeKeys(wanted?: string): Promise<void> {
  for (const { exchange, mode, slot_type } of (await call('GET /profile/api-credentials')).items) {
    if (exchange !== (wanted ?? exchange)) continue;
    await call(`DELETE /profile/api-credentials/${exchange}/${mode}?slot_type=${slot_type}`);
  }
  await queryClient.refetchQueries(credentialsQuery());
}

test('without an exchange key the builders of live bots say so at once, and link to the API keys', async () => {
  // Here other exchanges still have keys, so the reason names the one that lacks it. With no keys
  // at all the reason is a different one, as checked below.
  await removeKeys('bybit');
  await show(<GridBuilder onClose={vi.fn()} />);
  await see(() => expect(whyNot('Deploy grid bot')).toMatch(/^This bot will trade on Bybit\. Connect an API key/));

  await removeKeys();
  // Paper mode needs no key, so the button has to work even now that none is left.
  await show(<DcaBuilder paperMode onClose={vi.fn()} />);
  await see(() => expect(whyNot('Deploy DCA bot')).toBeUndefined());
  for (const [button, Builder] of [
    ['Deploy DCA bot', DcaBuilder],
    ['Deploy grid bot', GridBuilder],
  ] as const) {
    await show(<Builder onClose={vi.fn()} />);
    await see(() =>
      expect(whyNot(button)).toBe('Connect an API key for this exchange first, then you can trade here.'),
    );
  }
  await press('Connect an API key');
  // A space in the query part of an address is written as a plus sign.
  expect(window.location.search).toContain('API+Keys');
});

test("no missing key is reported while the user's exchange is unknown", async () => {
  await removeKeys('bybit');
  await control({ do: 'answer', method: 'GET', path: '/profile', status: 400, times: 9, body: {} });
  // `removeQueries` would leave mounted components with the profile that they have.
  await queryClient.resetQueries(profileQuery());
  await show(<GridBuilder onClose={vi.fn()} />);
  // Both requests must have ended before the text is checked. Until then the message would be
  // missing anyway, and the test would prove nothing.
  await see(() => expect(queryClient.getQueryState(profileQuery().queryKey)?.status).toBe('error'));
  await see(() => expect(queryClient.getQueryData(credentialsQuery().queryKey)).toBeDefined());
  expect(text()).not.toContain('This bot will trade on');
});

/** Shows the plan of the form as text. */
function Form() {
  const { plan, act } = usePlan(GRID_FORM, () => NEW_GRID);
  const { pair: chosen, price, bounds, settings, deploy, sizing } = plan;
  // The tests read these by position: low and high are at 3 and 4, and the last one tells whether
  // the form could deploy. A missing value becomes `null` in the JSON text.
  const facts = [chosen, settings.tf, price, bounds.low, bounds.high, sizing.least?.minQuantity, deploy !== null];
  return (
    <>
      <button type="button" onClick={() => act(gridActs.choosePair('ADAUSDT'))}>
        ADA
      </button>
      <button type="button" onClick={() => act(gridActs.chooseTf('240'))}>
        4h
      </button>
      <output>{JSON.stringify(facts)}</output>
    </>
  );
}

test("late answers for another pair or timeframe don't change the plan", async () => {
  const late = { do: 'answer', method: 'GET', delayMs: 700 } as const;
  // Delays the answers for the first pair, so that they arrive after ADA has been chosen.
  for (const path of ['/grid/suggest-range*', '/grid/min-spec*', '/markets/pair/BTCUSDT*']) {
    await control({ ...late, path });
  }
  await show(<Form />);
  const facts = () => JSON.parse(document.querySelector('output')?.textContent ?? '');
  await press('ADA');
  await see(() => expect(facts().at(-1)).toBe(true));
  const [, , price, low, high, least] = facts();
  // The range must enclose the price, which fails if one of them still belongs to the other pair.
  // A least quantity above 1 suits a cheap coin but not BTC.
  expect(low < price && price < high && least > 1).toBe(true);

  // Makes the next suggestion late too, so that the time between the two ranges can be observed.
  await control({ ...late, path: '/grid/suggest-range*' });
  await press('4h');
  // Until the new range arrives, the old bounds stay in sight, but nothing can be deployed with
  // them.
  await see(() => expect(facts()).toEqual(['ADAUSDT', '240', expect.any(Number), low, high, least, false]));
  await see(() => expect(facts().at(-1)).toBe(true));
  // The range for four hours reaches lower than the one before, which shows that the new
  // suggestion was taken over.
  expect(facts()[3]).toBeLessThan(low);
});
