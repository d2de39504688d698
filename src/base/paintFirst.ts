import { afterPainting } from './afterPainting';

let painted: Promise<void> | undefined;

/** Lets what can wait do so until the screen that is just being opened is painted, with what it draws right after. */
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

/** Undefined when nothing is waited for. */
export const whenPainted = (): Promise<void> | undefined => painted;
