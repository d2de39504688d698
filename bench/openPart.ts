import type { Locator, Page } from '@playwright/test';
import { type Noted, noted } from './noted';

/** Milliseconds that the pointer hovers before it presses, and that it stays pressed. */
const REACH_MS = 100;
const PRESS_MS = 80;

export interface Opening {
  /** From the click, or from the key going down, until the resulting frame is painted. */
  readonly ms: number;
  /** Processor time of the page in between, whatever else keeps the machine busy. */
  readonly workMs: number;
}

function betweenMarks(events: readonly Noted[]): Opening {
  const mark = (name: string) => events.find((event) => event.name === name);
  const [pressed, painted] = [mark('pressed'), mark('painted')];
  if (!pressed || !painted) throw new Error('nothing was painted');
  const tasks = events.filter(
    ({ name, tid, ts, dur = 0 }) =>
      name === 'RunTask' && tid === pressed.tid && ts + dur > pressed.ts && ts < painted.ts,
  );
  return {
    ms: (painted.ts - pressed.ts) / 1000,
    workMs: tasks.reduce((sum, { tdur = 0 }) => sum + tdur, 0) / 1000,
  };
}

/** Times a press until `part` appears or shows another text. */
async function timePress(
  page: Page,
  part: string,
  event: 'click' | 'keydown',
  press: () => Promise<void>,
): Promise<Opening> {
  // Waits until the page listens, because a press can overtake this call. Polling would add work to the page.
  const watched = await page.evaluateHandle(
    ([selector, pressed]) => ({
      painted: new Promise<void>((done) => {
        const said = () => {
          const found = document.querySelector(selector);
          if (!found?.checkVisibility({ visibilityProperty: true })) return undefined;
          return found instanceof HTMLInputElement ? found.value : found.textContent;
        };
        const before = said();
        const look = () => {
          if (said() === undefined || said() === before) return;
          watch.disconnect();
          document.removeEventListener('input', look);
          requestAnimationFrame(() => {
            const { port1, port2 } = new MessageChannel();
            port1.onmessage = () => {
              performance.mark('painted');
              done();
            };
            port2.postMessage(null);
          });
        };
        const watch = new MutationObserver(look);
        watch.observe(document.body, { childList: true, subtree: true, characterData: true, attributes: true });
        document.addEventListener('input', look);
        document.addEventListener(pressed, () => performance.mark('pressed'), { capture: true, once: true });
      }),
    }),
    [part, event] as const,
  );
  const isPainted = watched.evaluate(({ painted }) => painted);
  const events = await noted(page, async () => {
    await press();
    await isPainted;
  });
  return betweenMarks(events);
}

/** Clicks a control, and measures until the part that it opens is painted. */
export async function openPart(page: Page, control: Locator, part: string): Promise<Opening> {
  await control.hover();
  await page.waitForTimeout(REACH_MS);
  return timePress(page, part, 'click', async () => {
    await page.mouse.down();
    await page.waitForTimeout(PRESS_MS);
    await page.mouse.up();
  });
}

/** Presses a key in the focused field, and measures until `part` shows the result. */
export const pressKey = (page: Page, key: string, part: string): Promise<Opening> =>
  timePress(page, part, 'keydown', () => page.keyboard.press(key));
