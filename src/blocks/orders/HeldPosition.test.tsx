// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test } from 'vitest';
import { clearPage, draw } from '#base/draw';
import { positionsQuery } from '#core/data/trading/positions';
import { settlingStore } from '#core/data/trading/settlingStore';
import { DEFAULT_PAIR_VIEW } from '#core/format/pairView';
import { stubService } from '#core/http/stubService';
import { queryClient } from '#core/query/queryClient';
import { samplePosition } from '#records/samplePosition';
import type { Position } from '#records/trading';
import { HeldPosition } from './HeldPosition';

/**
 * On the same side of the pair as the order in `question`. Other rows are copies with a changed
 * direction or source, which shows that these decide whether and how a position is named.
 */
const own: Position = {
  ...samplePosition,
  pair: DEFAULT_PAIR_VIEW.sym,
  source: 'MANUAL',
  direction: 'long',
  qty: '100',
};

/**
 * Fills the cache as an answer would. The query library stamps the data with the current time, so
 * the list counts as recent.
 */
const list = (rows: readonly Position[]) => queryClient.setQueryData(positionsQuery().queryKey, rows);
const question = (isSent = false) => (
  <HeldPosition pair={own.pair} exchange={own.exchange} direction="long" liquidation={null} isSent={isSent} />
);

beforeEach(() => {
  stubService({});
});

afterEach(async () => {
  await clearPage();
  // The store outlives a test, so the position added under this id must be taken out again.
  settlingStore.getState().removeSettlingById('new');
  queryClient.clear();
});

test('a question names the positions that its order adds to or leaves open, or says that they aren’t known', async () => {
  const { page, show } = await draw(question());
  expect(page.textContent).toContain('belum bisa dicek');
  // The quantities tell the rows apart: the order's side must read 100, not 8 from the AUTO row or
  // 108 from both.
  list([{ ...own, direction: 'short', qty: '7' }, { ...own, source: 'AUTO', qty: '8' }, own]);
  await show(question());
  expect(page.textContent).toContain(`memegang 100 ${DEFAULT_PAIR_VIEW.base}.`);
  expect(page.textContent).toContain(`memegang 7 ${DEFAULT_PAIR_VIEW.base} short. Order ini tidak menutupnya.`);
});

test('an order’s own position is not named, neither while it opens nor once it is listed', async () => {
  list([]);
  settlingStore.getState().addSettling({ ...own, id: 'new', settling: true });
  const { show, page } = await draw(question());
  expect(page.textContent).toBe('');
  // Must come before the list changes. From here on the component keeps the note it had, which is
  // none. In the reverse order the new position would be named as one that was already held.
  await show(question(true));
  list([own]);
  await show(question(true));
  expect(page.textContent).toBe('');
});
