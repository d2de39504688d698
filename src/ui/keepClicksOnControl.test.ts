// @vitest-environment happy-dom
import { expect, test } from 'vitest';
import { DOUBLE_CLICK_MS } from '#base/doubleClick';
import { pause } from '#base/pause';
import { keepClicksOnControl } from './keepClicksOnControl';

test('a second click on the button that has closed a dialog does not reach the button below it', async () => {
  keepClicksOnControl();
  document.body.innerHTML = '<button>Delete</button><div role="dialog"><button>Save</button></div>';
  const [remove, save] = document.querySelectorAll('button');
  let deleted = 0;
  remove?.addEventListener('click', () => {
    deleted += 1;
  });
  const click = (button?: Element) => {
    for (const type of ['mousedown', 'click'])
      button?.dispatchEvent(new MouseEvent(type, { bubbles: true, detail: 1, clientX: 300, clientY: 200 }));
  };

  click(save);
  await pause(DOUBLE_CLICK_MS);
  document.querySelector('[role=dialog]')?.remove();
  await pause(50);
  click(remove);
  expect(deleted).toBe(0);
  await pause(DOUBLE_CLICK_MS);
  click(remove);
  expect(deleted).toBe(1);
});
