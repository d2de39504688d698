// @vitest-environment happy-dom
import { act } from 'react';
import { expect, test, vi } from 'vitest';
import { draw } from '#base/draw';
import type { TabEntry } from './nav/tabs';
import { TabScreens } from './TabScreens';

/**
 * Throws while rendering, which is the kind of error that an error boundary catches.
 */
const Broken = () => {
  throw new Error('no such list');
};
const News = () => <p>all the news</p>;
/**
 * The entries are new objects that TABS doesn't hold, so TabScreens renders them directly, in a
 * boundary keyed by the tab's id.
 */
const screens = (tab: TabEntry) => (
  <>
    <nav>bars</nav>
    <TabScreens tab={tab} onNav={vi.fn()} />
  </>
);

test('a screen that cannot be rendered leaves everything around it, and the other screens, in working order', async () => {
  const told = vi.spyOn(console, 'error').mockImplementation(() => {});
  const { page, show } = await draw(screens({ id: 'Markets', Screen: Broken }));
  expect(page.textContent).toContain('bars');
  expect(page.querySelector('[role=alert]')?.textContent).toContain('no such list');
  expect(told).toHaveBeenCalled();

  // The new id gives a new boundary. The exact text proves that nothing of the crash card is left.
  await act(() => show(screens({ id: 'News', Screen: News })));
  expect(page.textContent).toBe('barsall the news');
});
