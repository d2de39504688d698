// @vitest-environment happy-dom
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { expect, test, vi } from 'vitest';
import { useDebouncedValue } from './useDebouncedValue';

const seen = vi.fn();

function Settled({ text, ms }: { readonly text: string; readonly ms: number }) {
  seen(useDebouncedValue(text, ms));
  return null;
}

test('a value is passed on when it has stayed the same long enough', () => {
  vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);
  vi.useFakeTimers();
  const root = createRoot(document.createElement('div'));
  const type = (text: string, ms = 300) => act(() => root.render(<Settled text={text} ms={ms} />));
  const pass = (ms: number) => act(() => vi.advanceTimersByTime(ms));

  type('0.1');
  type('0.12');
  pass(200);
  type('0.125');
  pass(299);
  expect(seen).toHaveBeenLastCalledWith('0.1');
  pass(1);
  expect(seen).toHaveBeenLastCalledWith('0.125');
  type('0.2', 0);
  expect(seen).toHaveBeenLastCalledWith('0.2');
  act(() => root.unmount());
  vi.useRealTimers();
});
