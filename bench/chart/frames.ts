export interface Frame {
  /** When it began, by the browser's own count. */
  readonly at: number;
  /** The time that all its callbacks took, and what they left to do at once. */
  readonly script: number;
}

let frames: Frame[] = [];

/** Has to run before the first chart is made: from now on the time of every frame's callbacks is taken. */
export function watchFrames(): void {
  const request = window.requestAnimationFrame.bind(window);
  window.requestAnimationFrame = (callback) =>
    request((at) => {
      const start = performance.now();
      callback(at);
      // What the callback has put off until it is over runs before the second of these.
      queueMicrotask(() =>
        queueMicrotask(() => {
          const script = performance.now() - start;
          const last = frames.at(-1);
          if (last?.at === at) frames[frames.length - 1] = { at, script: last.script + script };
          else frames.push({ at, script });
        }),
      );
    });
}

export function takeFrames(): readonly Frame[] {
  const taken = frames;
  frames = [];
  return taken;
}

/** The next frame, and all that it has set off. */
export const nextFrame = (): Promise<void> =>
  new Promise((done) => {
    requestAnimationFrame(() => {
      const after = new MessageChannel();
      after.port1.onmessage = () => done();
      after.port2.postMessage(0);
    });
  });

export const part = (numbers: readonly number[], share: number): number =>
  [...numbers].sort((one, other) => one - other)[Math.floor(numbers.length * share)] ?? Number.NaN;

/** How long something takes, with the next frame and all that it has put off until then or until the task ends. */
export async function timeWithFrame(work: () => void): Promise<number> {
  takeFrames();
  const start = performance.now();
  work();
  await null;
  const handling = performance.now() - start;
  await nextFrame();
  return handling + takeFrames().reduce((sum, { script }) => sum + script, 0);
}
