// @vitest-environment happy-dom
import { expect, test } from 'vitest';
import { pause } from '#base/pause';
import { defineQuery } from './defineQuery';
import { queryClient } from './queryClient';
import { readAgain } from './readAgain';

test('an older request that ends later neither answers nor replaces what was read again', async () => {
  const answers = ['before', 'now'];
  const fetch = async () => {
    // The older request takes `before` and 100 ms, the new one `now` and 10 ms, so the older would
    // finish last.
    const answer = answers.shift() ?? '';
    await pause(answer === 'before' ? 100 : 10);
    return answer;
  };
  const record = defineQuery({ key: ['leverage'], gate: 'none', fetch });
  const older = queryClient.fetchQuery(record);
  expect(await readAgain(record)).toBe('now');
  expect(await older).toBe('now');
  // Outlasts the older request, whose late answer would otherwise overwrite the cache unnoticed
  // after the checks.
  await pause(150);
  expect(queryClient.getQueryData(record.queryKey)).toBe('now');
});
