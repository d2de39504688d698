// @vitest-environment happy-dom
import { act } from 'react';
import { expect, test, vi } from 'vitest';
import { draw } from '#base/draw';
import { unreadCountQuery } from '#core/data/notifications';
import { stubService } from '#core/http/stubService';
import { queryClient } from '#core/query/queryClient';
import { authStore } from '#core/session/authStore';
import { toast } from '#core/stores/toastStore';
import { SpokenNotices } from './SpokenNotices';

/**
 * The title doubles as the id, which is also the React key of the line read out.
 */
const notice = (title: string, event_key = 'sl') => ({ id: title, title, body: 'Now.', event_key });

test('of stops that are hit within a moment each is read out once, and nothing that was there before', async () => {
  vi.useFakeTimers();
  authStore.setState({ accessToken: 'token' });
  // The first request never settles, like one still loading when the count rises again. The second
  // lists the newest notice first.
  const answers = [new Promise<never>(() => {}), { items: ['C', 'B', 'A'].map((title) => notice(title)), unread: 3 }];
  stubService({ 'GET /notifications/inbox?limit=5&unread=true': () => answers.shift() ?? {} });
  const count = (unread: number) =>
    act(async () => {
      queryClient.setQueryData(unreadCountQuery().queryKey, unread);
      await vi.advanceTimersByTimeAsync(100);
    });
  // Set before drawing, so that the component starts with 1 as the number already told.
  await count(1);
  const { page } = await draw(<SpokenNotices />);
  await count(2);
  // The third came while the second was being fetched.
  await count(3);
  // The count went from 1 to 3, so the first 3 - 1 = 2 items are read out. A was already unread at
  // the start and is left out.
  expect([...page.querySelectorAll('p')].map((line) => line.textContent)).toEqual(['C. Now.', 'B. Now.']);
  vi.useRealTimers();
  queryClient.clear();
});

test('a notice about a new key is read out unless a message has just reported that key', async () => {
  authStore.setState({ accessToken: 'token' });
  let unread = 1;
  queryClient.setQueryData(unreadCountQuery().queryKey, unread);
  stubService({
    'GET /notifications/inbox?limit=5&unread=true': () => ({ items: [notice(`Key ${unread}`, 'apikey')], unread }),
  });
  const { page } = await draw(<SpokenNotices />);
  const next = () => act(async () => queryClient.setQueryData(unreadCountQuery().queryKey, ++unread));
  // A toast without an event doesn't silence the notice that follows.
  toast.info('Language saved');
  await next();
  await vi.waitFor(() => expect(page.textContent).toBe('Key 2. Now.'));
  // Its event equals the notice's `event_key`, so the notice is filtered out and the earlier line
  // disappears as well.
  toast.success('Key 3 stored', { event: 'apikey' });
  await next();
  await vi.waitFor(() => expect(page.textContent).toBe(''));
});
