import { nextFrame } from './frames';

/** Milliseconds, by the processor's clock: whatever else keeps the machine busy doesn't count. */
export interface Work {
  readonly script: number;
  /** With layout and painting. */
  readonly all: number;
}

declare global {
  interface Window {
    /** How long the page has worked so far. `scripts/benchChart.mjs` knows. */
    readonly readWork: () => Promise<Work>;
  }
}

/** What something costs, with the next frame and all that it has set off. */
export async function workOf(act: () => void): Promise<Work> {
  const before = await window.readWork();
  act();
  await nextFrame();
  const after = await window.readWork();
  return { script: after.script - before.script, all: after.all - before.all };
}
