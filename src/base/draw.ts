import { act, type ReactNode } from 'react';
import { createRoot } from 'react-dom/client';
import { onTestFinished, vi } from 'vitest';

const drawn: (() => Promise<void>)[] = [];

/** Removes what a test has drawn. That happens automatically, but only after the file's own `afterEach`. */
export async function clearPage(): Promise<void> {
  for (const remove of drawn.splice(0)) await remove();
  document.body.replaceChildren();
}

/**
 * Renders a component in a unit test and removes it when the test ends. Wrap interactions in React's `act`. The test file
 * has to begin with `// @vitest-environment happy-dom`.
 */
export async function draw(content: ReactNode) {
  vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);
  const page = document.createElement('div');
  document.body.append(page);
  const root = createRoot(page);
  const show = (next: ReactNode) => act(async () => root.render(next));
  if (drawn.length === 0) onTestFinished(clearPage);
  drawn.push(() => act(async () => root.unmount()));
  await show(content);
  return { page, show };
}
