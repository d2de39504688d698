// @vitest-environment happy-dom
import { act } from 'react';
import { expect, test, vi } from 'vitest';
import { draw } from '#base/draw';
import { useDebouncedValue } from './useDebouncedValue';

/**
 * Gets the hook's result at each render, so its last call holds the value that is on screen.
 */
const seen = vi.fn();

/** Makes a new order record with each render, like a screen with live prices. */
function Settled({ qty, ms }: { readonly qty: string; readonly ms: number }) {
  seen(useDebouncedValue({ qty }, ms));
  return null;
}

test('a value is passed on when its content has stayed the same long enough', async () => {
  vi.useFakeTimers();
  const { show } = await draw(null);
  const type = (qty: string, ms = 300) => show(<Settled qty={qty} ms={ms} />);
  const pass = (ms: number) => act(() => vi.advanceTimersByTime(ms));

  await type('0.1');
  // Starts a wait of 300 ms that '0.125' replaces at 200 ms. Drawing the same content again at 400
  // ms does not restart it, so the value settles at 500 ms: 200 + 200 + 99 is just too early, and
  // one more is enough.
  await type('0.12');
  pass(200);
  await type('0.125');
  pass(200);
  await type('0.125');
  pass(99);
  expect(seen).toHaveBeenLastCalledWith({ qty: '0.1' });
  pass(1);
  expect(seen).toHaveBeenLastCalledWith({ qty: '0.125' });
  // Without a delay the hook returns the value in the same render, so no time has to pass.
  await type('0.2', 0);
  expect(seen).toHaveBeenLastCalledWith({ qty: '0.2' });
  vi.useRealTimers();
});
