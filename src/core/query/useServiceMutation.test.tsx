// @vitest-environment happy-dom
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { expect, test, vi } from 'vitest';
import { defineMutation } from './defineMutation';
import { queryClient } from './queryClient';
import { useServiceMutation } from './useServiceMutation';

let mutation: ReturnType<typeof useServiceMutation<string, string>>;

const saveKey = defineMutation({ request: async (_, key: string) => `saved ${key.length}`, isSecret: true });

function KeyForm() {
  mutation = useServiceMutation(saveKey);
  return null;
}

test('a secret is forgotten once it is saved, though its form stays open', async () => {
  vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);
  const root = createRoot(document.createElement('div'));
  act(() => root.render(<KeyForm />));
  const answer = await act(() => new Promise((onSuccess) => mutation.run('abcdef', { onSuccess })));
  expect(answer).toBe('saved 6');
  // The library tells of the end a moment later.
  await act(() => new Promise((done) => setTimeout(done)));
  await vi.waitFor(() => expect(queryClient.getMutationCache().getAll()).toEqual([]));
  expect(mutation.args).toBeUndefined();
  act(() => root.unmount());
});
