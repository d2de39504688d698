/*
 * Checks how the bots screen turns the view in the address into something to show, including views
 * that need an opened bot and one that does not exist. Each test sets the address before it
 * renders, because the screen starts from there. The last two follow the hub while it loads, and
 * the way from a paper bot to a live one.
 */
import { expect, test, vi } from 'vitest';
import { goTo } from '#base/address';
import BotsScreen from '#bots/BotsScreen';
import { credentialsQuery } from '#core/data/exchangeKeys';
import { queryClient } from '#core/query/queryClient';
import { USUAL_DCA } from '#records/usualBots';
import { screenTest } from '#tests/screenTest';

const { call, control, show, press, see, text } = screenTest();

test.each([
  ['earn-grid-detail', 'Grid bots'],
  ['earn-grid-clone', 'Grid bots'],
  ['earn-dca-edit', 'DCA bots'],
  ['earn-dca-acuan', 'Lab'],
])('the address %s without an opened bot shows the screen "%s"', async (view, shown) => {
  goTo({ query: { tab: 'Bots', bview: view } });
  await show(<BotsScreen onNav={vi.fn()} />);
  await see(() => expect(text()).toContain(shown));
  expect(window.location.search).toContain(view);
});

test('from an unknown view a button leads back to the hub', async () => {
  goTo({ query: { tab: 'Bots', bview: 'earn-moon' } });
  await show(<BotsScreen onNav={vi.fn()} />);
  await press('Back to all bots');
  await see(() => expect(window.location.search).toBe('?tab=Bots'));
});

test('the hub keeps space for the margin panel while the exchange keys load', async () => {
  await control({ do: 'answer', method: 'GET', path: '/profile/api-credentials', delayMs: 800, times: 9 });
  // Without this, keys that an earlier test has loaded could still be in the shared cache, and the
  // delayed answer would not matter.
  queryClient.removeQueries(credentialsQuery());
  const isThere: boolean[] = [];
  // Looks after each change of the document, since a final check would miss a panel that appears
  // late and pushes the rest down. It has to watch before the screen is shown.
  const watch = new MutationObserver(() => {
    if (document.querySelector('.area')) isThere.push(document.querySelector('.margins') !== null);
  });
  watch.observe(document.body, { childList: true, subtree: true });
  goTo({ query: { tab: 'Bots' } });
  await show(<BotsScreen onNav={vi.fn()} />);
  await see(() => expect(text()).toContain('Margin · BINANCE'));
  watch.disconnect();
  expect(isThere).not.toContain(false);
});

test('a bot deployed with the settings of a paper bot is shown in the list of live bots', async () => {
  await call('POST /dca-paper/deploy', {
    ...USUAL_DCA,
    pair: 'DOTUSDT',
    stop_loss_pct: '5',
    paper_start_equity: '1000',
  });
  goTo({ query: { tab: 'Bots', bview: 'earn-lab' } });
  await show(<BotsScreen onNav={vi.fn()} />);
  await press('History');
  await press('DOTUSDT bybitRunning');
  await press('Use these settings DOTUSDT');
  await press('Continue');
  await press('Deploy DCA bot');
  await see(() => expect(text()).toMatch(/^DCA bots.*DOTUSDT/));
});
