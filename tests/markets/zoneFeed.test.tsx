/*
 * Renders the feed of detected zones with one prepared item and follows its buttons: an alert, the
 * chart, and a trade. Each test prepares the feed before rendering and then presses through the
 * dialogs like a user. Results are read from the service for watches and zones, and from the
 * shared store for the chart.
 */
import { expect, test, vi } from 'vitest';
import { zoneAutoDetectStore } from '#core/stores/zoneAutoDetectStore';
import { ZoneFeed } from '#markets/zones/ZoneFeed';
import { screenTest } from '#tests/screenTest';

const { call, control, press, restHand, see, show, text, told, type } = screenTest();

/**
 * The caption has markup and several lines. The card shows `✅ Found` from its first line but not
 * the last line, and the item's exchange and interval must reach the watch and the chart.
 */
const item = {
  id: 'feed-1',
  ts: 1,
  symbol: 'DOTUSDT',
  exchange: 'binance',
  direction: 'BUY',
  interval: '60',
  score: 4,
  zone_low: 2,
  zone_high: 2.1,
  caption: '<b>✅ Found</b>\n━━━━\nread more',
};
const prepareFeed = () =>
  control({ do: 'answer', method: 'GET', path: '/channel/feed*', status: 200, body: { items: [item] }, times: 9 });

test('a zone of the feed is watched on the exchange where it was detected', async () => {
  await prepareFeed();
  await show(<ZoneFeed onNav={vi.fn()} />);
  await see(() => expect(text()).toContain('Zone 2 – 2.1'));
  expect(text()).toContain('✅ Found');
  expect(text()).not.toContain('read more');
  await press('Set alert');
  await press('Watch #1');
  await see(async () => {
    const watches = await call('GET /alerts/zone-watch');
    expect(watches).toContainEqual(
      expect.objectContaining({ pair: 'DOTUSDT', exchange: 'binance', source: 'broadcast' }),
    );
  });
});

test('the chart of a zone opens on its timeframe, and on phones in place of the order form', async () => {
  await prepareFeed();
  const onNav = vi.fn();
  await show(<ZoneFeed onNav={onNav} />);
  await press('View chart DOTUSDT');
  expect(onNav).toHaveBeenCalledWith('Trade', 'chart');
  expect(zoneAutoDetectStore.getState()).toMatchObject({ pair: { symbol: 'DOTUSDT' }, chartTfTarget: '60' });
  // The store outlives the rendered feed, so the pair and timeframe set here would still be there
  // in the next test.
  zoneAutoDetectStore.getState().reset();
});

test('a zone is deployed only once, and replacing another one asks first', async () => {
  await prepareFeed();
  // At 50×, liquidation would come after a move of about 2 percent, yet the zone from 2 to 2.1 is
  // itself nearly 5 percent high. The dialog therefore has to go below this default, and the test
  // expects less than 16×.
  await call('PATCH /profile/risk-overrides', { default_leverage: 50 });
  const waiting = async () =>
    (await call('GET /zones?kind=zone')).items.filter(({ symbol }: { symbol: string }) => symbol === 'DOTUSDT');
  await show(<ZoneFeed onNav={vi.fn()} />);
  await press('Trade');
  await press('Choose #1');
  await press('Split');
  await press('+ TP3');
  await type('TP3 1:', '8');
  // The third target is removed and added again, and the ratio of 8 typed before must come back
  // with it.
  await press('− TP3');
  await press('+ TP3');
  await see(() => expect(text()).toContain('split · 1:2+1:3+1:8'));
  await press('Fixed');
  // A decimal comma has to be understood, so `2,5` must appear as `1:2.5`.
  await type('Reward to risk', '2,5');
  await see(() => expect(text()).toMatch(/fixed · 1:2.5 · 1\d×/));
  // Slows down the reading of zones by 700 ms, so that Close is pressed while the deployment is
  // still under way. The dialog has to stay open then.
  await control({ do: 'answer', method: 'GET', path: '/zones*', delayMs: 700 });
  await press('Deploy now');
  await press('Close');
  expect(document.querySelector('[role=dialog]:not([data-closed])'), 'a zone on its way').not.toBeNull();
  await see(async () => expect(await waiting()).toHaveLength(1));
  const [{ id, leverage }] = await waiting();
  expect(leverage, 'its stop comes before the liquidation').toBeLessThan(16);
  await restHand();

  await press('Trade');
  await press('Choose #1');
  await press('Deploy now');
  await see(() => expect(text()).toContain('Replace'));
  // The same id shows that the second attempt has replaced nothing before the question is
  // answered.
  expect((await waiting())[0].id).toBe(id);
  expect(told().length).toBeGreaterThan(0);
});
