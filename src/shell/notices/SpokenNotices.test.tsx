// @vitest-environment happy-dom
import { act } from 'react';
import { expect, test, vi } from 'vitest';
import { draw } from '#base/draw';
import { unreadCountQuery } from '#core/data/notifications';
import { stubService } from '#core/http/stubService';
import { queryClient } from '#core/query/queryClient';
import { authStore } from '#core/session/authStore';
import { SpokenNotices } from './SpokenNotices';

const notice = (title: string) => ({ id: title, title, body: 'Now.', event_key: 'sl' });

test('of stops that are hit within a moment each is read out once, and nothing that was there before', async () => {
  vi.useFakeTimers();
  authStore.setState({ accessToken: 'token' });
  const answers = [new Promise<never>(() => {}), { items: ['C', 'B', 'A'].map(notice), unread: 3 }];
  stubService({ 'GET /notifications/inbox?limit=5&unread=true': () => answers.shift() ?? {} });
  const count = (unread: number) =>
    act(async () => {
      queryClient.setQueryData(unreadCountQuery().queryKey, unread);
      await vi.advanceTimersByTimeAsync(100);
    });
  await count(1);
  const { page } = await draw(<SpokenNotices />);
  await count(2);
  // The third came while the second was being fetched.
  await count(3);
  expect([...page.querySelectorAll('p')].map((line) => line.textContent)).toEqual(['C. Now.', 'B. Now.']);
  vi.useRealTimers();
});
