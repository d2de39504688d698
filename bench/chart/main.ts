/*
 * Starts the timing of frames, then offers the loads on `window` by file name: `./marks.load.ts`
 * becomes `marks`, imported only when called.
 */
import { watchFrames } from './frames';
import type { Load } from './Load';

document.body.style.margin = '0';
watchFrames();

const files = import.meta.glob<{ readonly default: Load }>('./*.load.ts');

/** Called by `scripts/benchChart.mjs`. */
const loads: Record<string, () => Promise<Load>> = Object.fromEntries(
  Object.entries(files).map(([path, load]) => [
    path.slice('./'.length, -'.load.ts'.length),
    async () => (await load()).default,
  ]),
);
Object.assign(window, { loads });
