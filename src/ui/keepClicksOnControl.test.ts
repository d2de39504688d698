// @vitest-environment happy-dom
import { expect, test } from 'vitest';
import { DOUBLE_CLICK_MS } from '#base/doubleClick';
import { pause } from '#base/pause';
import { keepClicksOnControl } from './keepClicksOnControl';

// Called once for both tests, so a hold left by the first could reach into the second.
keepClicksOnControl();

/** Clicks an element, always at the same place, and returns whether the page hears of it. */
function click(element: Element | null): boolean {
  let isHeard = false;
  const hear = () => {
    isHeard = true;
  };
  element?.addEventListener('click', hear, { once: true });
  for (const type of ['mousedown', 'click'])
    element?.dispatchEvent(new MouseEvent(type, { bubbles: true, detail: 1, clientX: 300, clientY: 200 }));
  // A click that was held back never used up the listener, which would otherwise stay on the
  // element for the next call.
  element?.removeEventListener('click', hear);
  return isHeard;
}

test('clicks that go on after a button has closed its dialog do not reach the button below it', async () => {
  document.body.innerHTML = '<button>Delete</button><div role="dialog"><button>Save</button></div>';
  const [remove = null, save = null] = document.querySelectorAll('button');
  click(save);
  // By the time the dialog goes, the click on Save is a full double click old, so the hold has to
  // count from the removal.
  await pause(DOUBLE_CLICK_MS);
  document.querySelector('[role=dialog]')?.remove();
  // Seven clicks a fifth of the limit apart last 1.4 times the limit, so the test passes only if
  // clicking on prolongs the hold.
  for (let clicks = 0; clicks < 7; clicks += 1) {
    await pause(DOUBLE_CLICK_MS / 5);
    expect(click(remove)).toBe(false);
  }
  await pause(DOUBLE_CLICK_MS);
  expect(click(remove)).toBe(true);
});

test('toasts are closed one after the other without a pause', async () => {
  document.body.innerHTML = '<div class="toast-container"><button>✕</button><button>✕</button></div>';
  // Lets any hold from the previous test run out.
  await pause(DOUBLE_CLICK_MS);
  const [first = null, next = null] = document.querySelectorAll('button');
  click(first);
  first?.remove();
  expect(click(next)).toBe(true);
});
