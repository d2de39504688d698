/*
 * Checks what happens when a form is saved although the bot may have changed since it was opened,
 * or although saving would close its position. The tests deploy a bot, open its builder, change
 * the bot or the answers of the service behind the form's back, and then press save. The outcome
 * is read from the service through the app's own queries. All tests share one pair and one `close`
 * mock, so those that count its calls clear it first.
 */
import { expect, test, vi } from 'vitest';
import DcaBuilder from '#bots/dca-builder/DcaBuilder';
import DcaLiteBuilder from '#bots/dca-builder/DcaLiteBuilder';
import GridBuilder from '#bots/grid-builder/GridBuilder';
import { askBeforeSaving } from '#core/data/bots/askBeforeSaving';
import { dcaBotsQuery, gridBotsQuery } from '#core/data/bots/botQueries';
import { queryClient } from '#core/query/queryClient';
import type { BreakerRequest } from '#records/bots';
import type { DcaUpdateRequest } from '#records/dcaBots';
import { USUAL_DCA, USUAL_GRID } from '#records/usualBots';
import { screenTest } from '#tests/screenTest';

const { call, control, press, restHand, see, show, text, told, type } = screenTest();

const pair = 'DOTUSDT';
const close = vi.fn();

/** Finds the bot on a pair that nothing else trades. */
const onPair = <Bot extends { readonly pair: string }>({ items }: { readonly items: readonly Bot[] }): Bot => {
  const bot = items.find((listed) => listed.pair === pair);
  if (!bot) throw new Error(`There is no bot on ${pair}`);
  return bot;
};
/**
 * A `staleTime` of 0 makes the query ask the service each time. A cached list could still have the
 * settings from before a change.
 */
const dcaBot = async () => onPair(await queryClient.fetchQuery({ ...dcaBotsQuery(), staleTime: 0 }));
const gridBot = async () => onPair(await queryClient.fetchQuery({ ...gridBotsQuery(), staleTime: 0 }));

const withoutStop = { ...USUAL_DCA, pair, breaker: { ...USUAL_DCA.breaker, capital_lock: '500' } };
const withStop = { ...withoutStop, stop_loss_pct: '10' };
const grid = { ...USUAL_GRID, pair, range_low: '10', range_high: '20' };
const offGrid = { ...grid, breaker: { ...USUAL_GRID.breaker, max_dd_action: 'off' } };
/**
 * Holds the brakes alone, so the update leaves the rest of the grid out.
 */
const braked = { breaker: { ...USUAL_GRID.breaker, max_dd_action: 'close', max_dd_pct: '12' } };

/**
 * Looked for besides the changed value, so the question has to give its reason too.
 */
const CHANGED = 'settings of this bot have changed since you opened them';

test.each([
  {
    builder: 'DCA',
    kind: 'dca',
    first: withoutStop,
    elsewhere: withStop,
    // A function, because the bot can be fetched only after the test has deployed it.
    open: async () => <DcaBuilder initialBot={await dcaBot()} onClose={close} />,
    asked: 'Stop loss10% → none',
    isKept: async () => (await dcaBot()).stopLossPct === 10,
  },
  {
    builder: 'Lite',
    kind: 'dca',
    first: { ...withoutStop, builder_kind: 'lite' },
    elsewhere: withStop,
    open: async () => <DcaLiteBuilder initialBot={await dcaBot()} onClose={close} />,
    asked: 'Stop loss10% → none',
    isKept: async () => (await dcaBot()).stopLossPct === 10,
  },
  {
    builder: 'grid',
    kind: 'grid',
    first: offGrid,
    elsewhere: braked,
    open: async () => <GridBuilder initialBot={await gridBot()} onClose={close} />,
    asked: 'Max drawdown12% → off',
    isKept: async () => (await gridBot()).maxDdAction === 'close',
  },
])('saving an old form asks before it removes a protection that was added elsewhere ($builder)', async (made) => {
  close.mockClear();
  // 15 lies in the middle of the grid's range of 10 to 20.
  await control({ do: 'setPrice', symbol: pair, price: 15 });
  const { id } = await call(`POST /${made.kind}/deploy`, made.first);
  await show(await made.open());
  // The form has to be on screen before the bot changes, or it would open with the new settings
  // and have nothing to ask.
  await see(() => expect(text()).toContain('Save changes'));
  await call(`PATCH /${made.kind}/${id}`, made.elsewhere);
  await press('Save changes');
  await see(() => expect(text()).toContain(made.asked));
  expect(text()).toContain(CHANGED);
  await press('Close without doing it');
  // Closing the question must neither save the old settings nor close the builder.
  expect(await made.isKept()).toBe(true);
  expect(close).not.toHaveBeenCalled();
});

// Each row has a title, the changed settings, the changed brakes and, if needed, the brakes that
// the bot starts with.
test.each<[string, Partial<DcaUpdateRequest>, Partial<BreakerRequest>, Partial<BreakerRequest>?]>([
  ['a stop loss', { stop_loss_pct: '5' }, {}],
  ['a stop loss farther away', { stop_loss_pct: '8' }, {}],
  ['a drawdown limit that closes', {}, { max_dd_action: 'close', max_dd_pct: '5' }],
  ['a drawdown limit that pauses', {}, { max_dd_action: 'pause', max_dd_pct: '5' }],
  [
    'a higher drawdown limit that closes instead of pausing',
    {},
    { max_dd_action: 'close', max_dd_pct: '5' },
    { max_dd_action: 'pause', max_dd_pct: '4' },
  ],
])('saving %s asks first if it closes the position at once', async (_, settings, breaker, before) => {
  await control({ do: 'setPrice', symbol: pair, price: 15 });
  // Without averaging orders and a take profit, neither of them can alter the position while the
  // price falls.
  const plain = { ...withoutStop, so_enabled: false, take_profit_pct: null, exit_mode: 'hold', exit_value: null };
  const first = { ...plain, breaker: { ...USUAL_DCA.breaker, ...before } };
  const { id } = await call('POST /dca/deploy', first);
  await call(`PATCH /dca/${id}/activate`);
  // From 15 to 14 the price falls by about 6.7%. A stop loss of 5% is thus already passed when it
  // is saved, and one of 8% is not.
  await control({ do: 'moveClock', ms: 2000 }, { do: 'setPrice', symbol: pair, price: 14 });
  const bot = await dcaBot();
  const change = {
    ...first,
    buy_time_utc: undefined,
    clear_stop_loss: false,
    ...settings,
    breaker: { ...USUAL_DCA.breaker, ...breaker },
  };
  // Has to be asked before the update, while the position is still open. `opened` and `now` are
  // the same bot, so a change made elsewhere plays no part in the question.
  const question = askBeforeSaving({ opened: bot, change, now: bot, saved: [bot] });
  await call(`PATCH /dca/${id}`, change);
  await control({ do: 'moveClock', ms: 2000 });
  // Ties the question to what really happens: it must have this title exactly when the position is
  // gone two seconds later. A needless warning fails the test just like a forgotten one.
  expect(question?.title === 'Save changes').toBe((await dcaBot()).holdings === 0);
});

test('a take profit that the form adds to a bot with averaging orders is named before it closes the deal', async () => {
  await control({ do: 'setPrice', symbol: pair, price: 15 });
  await call('POST /dca/deploy', { ...withoutStop, exit_mode: 'hold', exit_value: null, take_profit_pct: null });
  await show(<DcaBuilder initialBot={await dcaBot()} onClose={close} />);
  // No field was touched, so the 5% comes from the form itself.
  await press('Save changes');
  await see(() => expect(text()).toContain('Take profitnone → 5%'));
});

test('a bot is not saved while its settings fail to load, since they may have changed elsewhere', async () => {
  await control({ do: 'setPrice', symbol: pair, price: 15 });
  const { id } = await call('POST /dca/deploy', withoutStop);
  await show(<DcaBuilder initialBot={await dcaBot()} onClose={close} />);
  await see(() => expect(text()).toContain('Save changes'));
  await call(`PATCH /dca/${id}`, withStop);
  // The form has to use up both failures, or the last `dcaBot` of this test would run into one of
  // them.
  await control({ do: 'answer', method: 'GET', path: '/dca', status: 503, times: 2 });
  await press('Save changes');
  await see(() => expect(told()).toEqual([expect.stringContaining('so nothing was done')]));
  expect((await dcaBot()).stopLossPct).toBe(10);
});

test("after a lost answer the form does not take its own change for somebody else's", async () => {
  await control({ do: 'setPrice', symbol: pair, price: 15 });
  const { id } = await call('POST /dca/deploy', withoutStop);
  await show(<DcaBuilder initialBot={await dcaBot()} onClose={close} />);
  await type('Amount per buy', '60');
  // The change reaches the service, but its answer does not reach the form. The next check waits
  // for the 60 to arrive there.
  await control({ do: 'answer', method: 'PATCH', path: `/dca/${id}`, cut: 'after' });
  await press('Save changes');
  await see(async () => expect((await dcaBot()).amountPerBuy).toBe(60));
  // Only the second attempt to save shall count below.
  close.mockClear();
  await see(() => expect(told()).toHaveLength(1));
  await type('Amount per buy', '70');
  await restHand();
  await press('Save changes');
  // Nothing answers a question here, so the builder can close only if none was asked.
  await see(() => expect(close).toHaveBeenCalled());
  expect((await dcaBot()).amountPerBuy).toBe(70);
});
