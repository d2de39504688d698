// @vitest-environment happy-dom
import { act } from 'react';
import { expect, test } from 'vitest';
import { draw } from '#base/draw';
import { signInAs } from '#core/session/fakeSession';
import { ReauthModal } from './ReauthModal';

// Both halves are needed: closing must keep the typed text for the same user, and a new user must
// find the field empty. A dialog that lost its text on each closing would pass the second half
// alone.
test('a password that one user has typed but not sent is not there for the next user', async () => {
  const nothing = () => {};
  const dialog = (open: boolean) => <ReauthModal open={open} email="" onClose={nothing} onSuccess={nothing} />;
  const password = () => document.querySelector<HTMLInputElement>('[type=password]');
  signInAs('anna');
  const { show } = await draw(dialog(true));
  // React tracks values set on the element itself and would ignore the event as no change, so the
  // setter of the prototype is called instead.
  act(() => {
    const field = password();
    if (!field) throw new Error('no password field');
    Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')?.set?.call(field, 'secret of anna');
    field.dispatchEvent(new Event('input', { bubbles: true }));
  });
  await show(dialog(false));
  await show(dialog(true));
  expect(password()?.value).toBe('secret of anna');
  await show(dialog(false));
  act(() => signInAs('budi'));
  await show(dialog(true));
  expect(password()?.value).toBe('');
});
