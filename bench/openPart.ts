import type { Locator, Page } from '@playwright/test';
import { type Noted, noted } from './noted';

/** How long a pointer is on something before it clicks, and a finger rests on it. */
const REACH_MS = 100;
const PRESS_MS = 80;

export interface Opening {
  /** From the click until the frame is painted that it has led to. */
  readonly ms: number;
  /** How long the page was at work in between by the processor's clock, whatever else keeps the machine busy. */
  readonly workMs: number;
}

function betweenMarks(events: readonly Noted[]): Opening {
  const mark = (name: string) => events.find((event) => event.name === name);
  const [clicked, painted] = [mark('clicked'), mark('painted')];
  if (!clicked || !painted) throw new Error('nothing was opened');
  const tasks = events.filter(
    ({ name, tid, ts, dur = 0 }) =>
      name === 'RunTask' && tid === clicked.tid && ts + dur > clicked.ts && ts < painted.ts,
  );
  return {
    ms: (painted.ts - clicked.ts) / 1000,
    workMs: tasks.reduce((sum, { tdur = 0 }) => sum + tdur, 0) / 1000,
  };
}

/** Presses what opens a part of the page: that comes with it, or says something else than before. */
export async function openPart(page: Page, control: Locator, part: string): Promise<Opening> {
  await control.hover();
  await page.waitForTimeout(REACH_MS);
  // Asked for beforehand: whoever looks again and again is at work in the page too.
  const isPainted = page.evaluate(
    (selector) =>
      new Promise<void>((done) => {
        const said = () => document.querySelector(selector)?.textContent;
        const before = said();
        const watch = new MutationObserver(() => {
          if (!said() || said() === before) return;
          watch.disconnect();
          requestAnimationFrame(() => {
            const { port1, port2 } = new MessageChannel();
            port1.onmessage = () => {
              performance.mark('painted');
              done();
            };
            port2.postMessage(null);
          });
        });
        watch.observe(document.body, { childList: true, subtree: true, characterData: true });
        document.addEventListener('click', () => performance.mark('clicked'), { capture: true, once: true });
      }),
    part,
  );
  const events = await noted(page, async () => {
    await page.mouse.down();
    await page.waitForTimeout(PRESS_MS);
    await page.mouse.up();
    await isPainted;
  });
  return betweenMarks(events);
}
