export interface Frame {
  /** Start of the frame, as the browser passes it to callbacks. */
  readonly at: number;
  /** Milliseconds that all its callbacks took, including their microtasks. */
  readonly script: number;
}

let frames: Frame[] = [];

/** Times the callbacks of every frame from now on. Must run before the first chart is made. */
export function watchFrames(): void {
  const request = window.requestAnimationFrame.bind(window);
  window.requestAnimationFrame = (callback) =>
    request((at) => {
      const start = performance.now();
      callback(at);
      // Microtasks that the callback has queued run before the inner one of these.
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

/** Waits for the next frame and the work that follows from it. */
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

/** Milliseconds that `work` takes, including its microtasks and the callbacks of the next frame. */
export async function timeWithFrame(work: () => void): Promise<number> {
  takeFrames();
  const start = performance.now();
  work();
  await null;
  const handling = performance.now() - start;
  await nextFrame();
  return handling + takeFrames().reduce((sum, { script }) => sum + script, 0);
}
