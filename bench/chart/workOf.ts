import { nextFrame } from './frames';

/** Processor time in ms, so that other load on the machine doesn't count. */
export interface Work {
  readonly script: number;
  /** Includes layout and painting. */
  readonly all: number;
}

declare global {
  interface Window {
    /** Processor time that the page has used so far. Provided by `scripts/benchChart.mjs`. */
    readonly readWork: () => Promise<Work>;
  }
}

/** Processor time of `act`, of the next frame, and of the work that follows from it. */
export async function workOf(act: () => void): Promise<Work> {
  const before = await window.readWork();
  act();
  await nextFrame();
  const after = await window.readWork();
  return { script: after.script - before.script, all: after.all - before.all };
}
