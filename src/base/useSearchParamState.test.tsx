// @vitest-environment happy-dom
import { act } from 'react';
import { expect, test } from 'vitest';
import { goTo } from './address';
import { draw } from './draw';
import { useSearchParamState } from './useSearchParamState';

/**
 * Setters and text of the latest render, kept outside the component so that the test can reach
 * them.
 */
const set: Record<string, (value: string) => void> = {};
let shown = '';

function Filter() {
  const [tab, setTab] = useSearchParamState('tab', 'all');
  // The third argument makes a change of `sort` add a history entry, while `tab` replaces the
  // current one.
  const [sort, setSort] = useSearchParamState('sort', 'volume', true);
  Object.assign(set, { tab: setTab, sort: setSort });
  shown = `${tab} by ${sort}`;
  return null;
}

test('filters are kept in the address, several can be set at once, and a default value is left out', async () => {
  goTo('/markets?tab=grid');
  await draw(<Filter />);
  expect(shown).toBe('grid by volume');

  const pages = window.history.length;
  // Both setters come from the same render, so the second must build on the address, not on
  // rendered values.
  act(() => {
    set.tab?.('dca');
    set.sort?.('name');
  });
  expect(shown).toBe('dca by name');
  expect(window.location.search).toBe('?tab=dca&sort=name');
  expect(window.history.length).toBe(pages + 1);

  // The default is written as null, which removes `tab` from the address.
  act(() => set.tab?.('all'));
  expect(window.location.search).toBe('?sort=name');
  expect(window.history.length).toBe(pages + 1);
});
