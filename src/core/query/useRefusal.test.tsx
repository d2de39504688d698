// @vitest-environment happy-dom
import { act } from 'react';
import { expect, test } from 'vitest';
import { draw } from '#base/draw';
import { signInAs } from '#core/session/fakeSession';
import { toastStore } from '#core/stores/toastStore';
import { defineMutation } from './defineMutation';
import { runMutation } from './runMutation';
import { useRefusal } from './useRefusal';

/**
 * The error travels in the arguments, so each call picks its own outcome: null succeeds, anything
 * else is thrown as the failure of the request. `id` is the subject that decides whether the open
 * dialog or a toast reports it.
 */
const change = defineMutation({
  oneAtATime: ({ id }: { readonly id: string; readonly error: unknown }) => id,
  request: async (_, { error }) => {
    if (error) throw error;
  },
  failure: 'aksiGagal.updateSlTp',
});
/**
 * `runMutation` rejects again after it has reported the failure. The empty `catch` keeps that
 * rejection from ending the test.
 */
const fail = (id: string, error: unknown) => act(() => runMutation(change, { id, error }).catch(() => {}));

function Dialog({ open }: { readonly open: boolean }) {
  // Registers for the subject 'mine' only while `open` is true. Refusals about another `id` don't
  // find this dialog.
  const [refusal] = useRefusal('mine', open);
  return refusal && `refused with ${refusal.status}`;
}

test('a refusal is shown once: in the open dialog about the same thing, or else in a toast', async () => {
  signInAs('ana');
  const toasts = () => toastStore.getState().toasts.length;
  const { page, show } = await draw(<Dialog open />);
  await fail('mine', { status: 400, detail: '' });
  expect([page.textContent, toasts()]).toEqual(['refused with 400', 0]);
  await fail('another', { status: 400, detail: '' });
  expect(toasts()).toBe(1);

  // This is not a refusal by the service, so it goes to a toast even though the dialog is open.
  // The text in the dialog is gone because each new try clears the last refusal before it sends.
  await fail('mine', new TypeError('Failed to fetch'));
  expect([page.textContent, toasts()]).toEqual(['', 2]);

  await fail('mine', { status: 400, detail: '' });
  // Puts a refusal on screen first, to show that a try that succeeds removes it too.
  await act(() => runMutation(change, { id: 'mine', error: null }));
  expect(page.textContent).toBe('');
  // Closing takes the dialog off the register, so the same refusal now becomes the third toast.
  await show(<Dialog open={false} />);
  await fail('mine', { status: 400, detail: '' });
  expect([page.textContent, toasts()]).toEqual(['', 3]);
});
