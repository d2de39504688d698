import { beforeEach, expect, test, vi } from 'vitest';

const ORIGIN = 'https://corvane.example';
/**
 * Holds one listener for each event type; a second one for the same type would replace the first.
 */
const listeners = new Map<string, (event: object) => void>();
const done: string[] = [];

/** A window of the browser, with or without the worker's control. */
const openWindow = (name: string, isControlled = true, goesByItself = false) => ({
  postMessage({ goTo }: { readonly goTo: string }, [port]: readonly MessagePort[]) {
    // Silence is how a page that can't go there itself behaves. The worker then waits its full 500
    // ms before it tries the next window.
    if (!goesByItself) return;
    done.push(`${name} goes to ${goTo} by itself`);
    // Any message will do, as the worker takes the arrival itself for a yes.
    port?.postMessage('there');
  },
  async navigate(path: string) {
    if (!isControlled) throw new TypeError('not controlled');
    done.push(`${name} goes to ${path}`);
    // The worker focuses the window that navigate returns, so this has to be a method with its own
    // this, not an arrow function.
    return this;
  },
  focus: async () => void done.push(`${name} is shown`),
});
let windows: readonly object[] = [];

vi.stubGlobal('self', {
  location: { origin: ORIGIN },
  // The worker calls this while it is being imported, which fills the map before the first test.
  addEventListener: (type: string, listener: (event: object) => void) => listeners.set(type, listener),
  registration: {
    showNotification: async (title: string, { body, tag, data }: NotificationOptions) =>
      void done.push([title, body, data.url, tag].join(' | ')),
  },
  clients: {
    // Reads the variable at the time of the call, so a test can assign its own windows after the
    // import.
    matchAll: async () => windows,
    openWindow: async (path: string) => void done.push(`a new window at ${path}`),
  },
});
// A dynamic import, because a static one would be hoisted and run the worker before self is
// stubbed.
await import('./worker');

/** Ends when the worker may be put to sleep. */
async function happens(type: string, what: object): Promise<void> {
  const work: unknown[] = [];
  listeners.get(type)?.({ ...what, waitUntil: (promise: unknown) => work.push(promise) });
  // The worker must hand over its work at once, within the listener. A browser may stop it early
  // if waitUntil is missing or comes late.
  expect(work).toHaveLength(1);
  await Promise.all(work);
}

beforeEach(() => {
  // Emptied in place, since the stubs and windows all write to this same array.
  done.length = 0;
  windows = [];
});

// Only a JSON object is read field by field; null, 5 or a quoted string is shown as it came, as
// the body. Fields that aren't text count as empty, and an empty title gives way to Corvane.
test.each([
  ['{"title":"Order terisi","body":"BTC","url":"/?tab=Trade","tag":"o1"}', 'Order terisi | BTC | /?tab=Trade | o1'],
  ['{"title":""}', 'Corvane |  |  | '],
  [null, 'Corvane |  |  | '],
  ['Pasar bergerak', 'Corvane | Pasar bergerak |  | '],
  ['null', 'Corvane | null |  | '],
  ['"hi"', 'Corvane | "hi" |  | '],
  ['5', 'Corvane | 5 |  | '],
  ['{"title":5,"body":{"a":1},"url":["/"],"tag":null}', 'Corvane |  |  | '],
])('the push message %s becomes a notification', async (message, notification) => {
  await happens('push', { data: message === null ? null : { text: () => message } });
  expect(done).toEqual([notification]);
});

const ALERTS = '/?tab=Alerts';

// Expected steps are in order, so they also show that a window is focused only after it has gone
// to the place. Without a usable place the path is /, and an open page is just shown, neither
// asked nor navigated. In the first case both silent pages are asked before the first is reloaded,
// which takes about a second.
test.each([
  [
    'a page is open',
    ALERTS,
    [openWindow('first'), openWindow('second')],
    ['first goes to /?tab=Alerts', 'first is shown'],
  ],
  [
    'an open page can go there without being loaded anew',
    ALERTS,
    [openWindow('first', true, true)],
    ['first goes to /?tab=Alerts by itself', 'first is shown'],
  ],
  ['it names no place', '', [openWindow('first')], ['first is shown']],
  ['no page is open', ALERTS, [], ['a new window at /?tab=Alerts']],
  ['the open page cannot be sent there', ALERTS, [openWindow('first', false)], ['a new window at /?tab=Alerts']],
  ['it names another site', '//evil.example', [], ['a new window at /']],
  ['it names a script', 'javascript:alert(1)', [openWindow('first')], ['first is shown']],
])('a press on a notification when %s', async (_, url, open, outcome) => {
  windows = open;
  const close = vi.fn();
  await happens('notificationclick', { notification: { data: { url }, close } });
  expect(close).toHaveBeenCalledOnce();
  expect(done).toEqual(outcome);
});
