// @vitest-environment happy-dom
import { act } from 'react';
import { expect, test, vi } from 'vitest';
import { draw } from '#base/draw';
import { Button } from './Button';

test('a focused button that becomes disabled keeps the focus until the user leaves it, and ignores clicks', async () => {
  const save = vi.fn();
  // Draws the same button in both states, so that the second drawing updates the focused element
  // instead of replacing it.
  const button = (isSaved: boolean) => (
    <Button look="primary" disabled={isSaved} onClick={save}>
      Save
    </Button>
  );
  const { page, show } = await draw(button(false));
  const [shown] = page.querySelectorAll('button');
  act(() => shown?.focus());
  await show(button(true));
  // While focused, the button is only marked as disabled, because the real attribute would cost it
  // the focus. The blur below brings the real attribute.
  expect(shown?.matches('[aria-disabled=true]:not(:disabled)')).toBe(true);
  act(() => shown?.click());
  expect(save).not.toHaveBeenCalled();
  act(() => shown?.blur());
  expect(shown?.disabled).toBe(true);
});
