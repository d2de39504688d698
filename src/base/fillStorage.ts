import { onTestFinished, vi } from 'vitest';

/**
 * Makes the browser's storage full until a unit test ends. A spy on `setItem` has no effect, because happy-dom keeps
 * using a method that was called before.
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
