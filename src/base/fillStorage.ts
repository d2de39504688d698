import { onTestFinished, vi } from 'vitest';

/**
 * Makes the browser's storage full until a unit test ends. A spy on its methods would not do: the stand-in for the
 * browser goes on with those that were called before.
 */
export function fillStorage(): void {
  const { localStorage } = globalThis;
  const refuse = () => {
    throw new DOMException('full', 'QuotaExceededError');
  };
  vi.stubGlobal(
    'localStorage',
    new Proxy(localStorage, { get: (target, name) => (name === 'setItem' ? refuse : Reflect.get(target, name)) }),
  );
  onTestFinished(() => {
    vi.stubGlobal('localStorage', localStorage);
  });
}
