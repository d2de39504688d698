// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { draw } from '#base/draw';
import { Select } from './Select';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  // Restores the real clock even after a failed test, so that fake time doesn't leak into the next
  // one.
  vi.useRealTimers();
});

test('a select reports a change only when the user chooses, not when its choices change', async () => {
  const onChange = vi.fn();
  const select = (value: number, ...steps: number[]) => (
    <Select
      aria-label="Leverage"
      choices={steps.map((step) => ({ value: step, label: `${step}×` }))}
      value={value}
      onChange={onChange}
    />
  );
  const { page, show } = await draw(select(10, 2, 5, 10, 20));
  await act(async () => {
    page.querySelector<HTMLElement>('[role=combobox]')?.focus();
    await vi.advanceTimersByTimeAsync(1000);
  });
  // The chosen 10 leaves the list in the same render that makes 7 the value.
  await show(select(7, 2, 5, 7));
  await show(select(12, 2, 5, 10, 12));
  // Here the value 7 matches none of the choices 2, 5 and 10, and even that must not be reported
  // as a choice.
  await show(select(7, 2, 5, 10));
  expect(onChange).not.toHaveBeenCalled();

  await act(async () => page.querySelector<HTMLElement>('[role=combobox]')?.click());
  await act(() => vi.advanceTimersByTimeAsync(1000));
  await act(async () => document.querySelector<HTMLElement>('[role=option]')?.click());
  // The first option is 2, so one press must give exactly one call, with that value alone.
  expect(onChange.mock.calls).toEqual([[2]]);
});
