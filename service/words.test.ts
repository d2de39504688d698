/*
 * Reads the same four endpoints twice as one user, before and after the language preference
 * changes to English. Both readings share `readTexts`, so the requests are identical and the
 * expected lists match line by line.
 */
import { expect, test } from 'vitest';
import { testService } from './testService';

const { call, tokenOf } = testService();

test('banners, old notices, zones and refusals are in the language that the user has chosen', async () => {
  const token = await tokenOf('trader@corvane.test');
  /** A banner, the title of an old notice, why a zone is good, and a refusal. */
  async function readTexts() {
    const { body: banner } = await call('GET /journal/broadcast-banner/active', { token });
    const { body: inbox } = await call('GET /notifications/inbox?limit=500', { token });
    const { body: zones } = await call('GET /zones?system_only=true', { token });
    // No order has the id `none`, so the answer is a refusal whose message can be checked.
    const { body: refusal } = await call('DELETE /orders/none', { token });
    const titleOf = (key: string) => inbox.items.find((item: { event_key: string }) => item.event_key === key).title;
    return [banner.title, titleOf('fill'), zones.items[0].score_breakdown.at(-1), refusal.detail.error.message];
  }

  expect(await readTexts()).toEqual([
    'Uang di sini tidak nyata',
    'Order terisi',
    'Timeframe besar',
    'Order tidak ditemukan.',
  ]);
  // The token is kept, so the new language has to apply without another login.
  await call('PATCH /profile/preferences', { token, body: { language: 'en' } });
  expect(await readTexts()).toEqual([
    'The money here is not real',
    'Order filled',
    'Large timeframe',
    'There is no such order.',
  ]);
});
