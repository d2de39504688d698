import { afterPainting } from './afterPainting';

let painted: Promise<void> | undefined;

/**
 * Makes `whenPainted` wait until the screen that is opening has been painted, including what it renders right after.
 */
export function paintFirst(): void {
  painted ??= new Promise((done) => {
    afterPainting(() =>
      afterPainting(() => {
        painted = undefined;
        done();
      }),
    );
  });
}

/** Undefined if there is nothing to wait for. */
export const whenPainted = (): Promise<void> | undefined => painted;
