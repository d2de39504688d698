import { afterPainting } from '#base/afterPainting';

/** After a turn of the phone, scrolls to the field that is typed in. The new layout may have moved it off the screen. */
export function keepFieldInView(): void {
  window.matchMedia('(orientation: portrait)').addEventListener('change', () =>
    afterPainting(() => {
      const { activeElement } = document;
      if (activeElement?.matches(':read-write')) activeElement.scrollIntoView({ block: 'nearest' });
    }),
  );
}
