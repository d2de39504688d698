// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest';
import { goTo } from '#base/address';
import BotsScreen from '#bots/BotsScreen';
import { credentialsQuery } from '#core/data/exchangeKeys';
import { queryClient } from '#core/query/queryClient';
import { screenTest } from '#tests/screenTest';

const { control, show, press, see, text } = screenTest();

test.each([
  ['earn-grid-detail', 'Grid bots'],
  ['earn-grid-clone', 'Grid bots'],
  ['earn-dca-edit', 'DCA bots'],
  ['earn-dca-acuan', 'Lab'],
])('without what it is about, %s stands in the address and %s is shown', async (view, shown) => {
  goTo({ query: { tab: 'Bots', bview: view } });
  await show(<BotsScreen onNav={vi.fn()} />);
  await see(() => expect(text()).toContain(shown));
  expect(window.location.search).toContain(view);
});

test('an unknown view leads to the hub, whose address is the tab alone', async () => {
  goTo({ query: { tab: 'Bots', bview: 'earn-moon' } });
  await show(<BotsScreen onNav={vi.fn()} />);
  await press('Back to all bots');
  await see(() => expect(window.location.search).toBe('?tab=Bots'));
});

test('what the bots hold keeps its place in the hub while keys are still coming', async () => {
  await control({ do: 'answer', method: 'GET', path: '/profile/api-credentials', delayMs: 800, times: 9 });
  queryClient.removeQueries(credentialsQuery());
  const isThere: boolean[] = [];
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
