// @vitest-environment happy-dom
import { act } from 'react';
import { expect, test, vi } from 'vitest';
import { draw } from '#base/draw';
import { FileDrop } from './FileDrop';

test('a dropped file is accepted while another one is being processed, but not while the button is disabled', async () => {
  const onFile = vi.fn();
  const place = (state: object) => (
    <FileDrop hint="Drop it here, or" accept="image/png" onFile={onFile} {...state}>
      choose
    </FileDrop>
  );
  const { page, show } = await draw(place({ disabled: true }));
  const drop = () =>
    act(async () => {
      // React listens at its root, so the event must bubble, and `preventDefault` works only on a
      // cancelable one.
      const dropped = new Event('drop', { bubbles: true, cancelable: true });
      const files = [new File([], 'entry.png')];
      page.firstElementChild?.dispatchEvent(Object.assign(dropped, { dataTransfer: { types: ['Files'], files } }));
      // Holds for the disabled state too: the drop area cancels the default before it looks at
      // `disabled`.
      expect(dropped.defaultPrevented).toBe(true);
    });
  await drop();
  expect(onFile).not.toHaveBeenCalled();
  await show(place({ busy: true }));
  await drop();
  // Counts both drops, so the one made while disabled added no call.
  expect(onFile).toHaveBeenCalledOnce();
});
