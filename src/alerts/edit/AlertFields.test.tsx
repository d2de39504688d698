// @vitest-environment happy-dom
import { act } from 'react';
import { expect, test, vi } from 'vitest';
import { draw } from '#base/draw';
import { PriceField } from './AlertFields';

// The step grows with the price: 0.0001 at 0.1712, but 10 at 84,000. No market price is given, so
// the step comes from the typed value alone.
test.each([
  [0.1712, 0.1713],
  [84_000, 84_010],
])('Arrow Up moves an alert at %s to %s', async (value, next) => {
  const onChange = vi.fn();
  const { page } = await draw(<PriceField value={value} market={0} near={null} disabled={false} onChange={onChange} />);
  const press = new KeyboardEvent('keydown', { key: 'ArrowUp', bubbles: true });
  await act(async () => page.querySelector('input')?.dispatchEvent(press));
  expect(onChange.mock.calls).toEqual([[next]]);
});
