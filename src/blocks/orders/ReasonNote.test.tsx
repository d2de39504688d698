// @vitest-environment happy-dom
import { act } from 'react';
import { expect, test } from 'vitest';
import { draw } from '#base/draw';
import { Field } from '#ui/Field';
import { ReasonNote } from './ReasonNote';

test('a price is called wrong once its field is left, and advice appears at once', async () => {
  // The reason doesn't depend on what the field holds, so each `show` plays the form's verdict
  // after a keystroke.
  const form = (text: string | null, isAdvice = false) => (
    <>
      <Field label="Stop" inputMode="decimal" />
      <ReasonNote reason={text ? { key: 'ui.unclearNumber', values: { text } } : null} isAdvice={isAdvice} />
    </>
  );
  const { page, show } = await draw(form('0'));
  const field = page.querySelector('input');
  const type = () => act(async () => field?.dispatchEvent(new Event('input', { bubbles: true })));
  const said = () => page.querySelector('[role=status]')?.textContent ?? '';

  // Focus alone isn't typing, so the reason stays in view until the first input event.
  await act(async () => field?.focus());
  expect(said()).toContain('“0”');
  await type();
  await show(form('8'));
  expect(said()).toBe('');
  // The "8" has cleared what was said, so the same reason now counts as new and has to wait.
  await show(form('0'));
  expect(said(), 'what was said before typing does not return').toBe('');
  await show(form('0', true));
  expect(said()).toContain('“0”');
  // Typing hasn't ended, so this reason is held back until the field is left.
  await show(form('84'));
  await act(async () => field?.blur());
  expect(said()).toContain('“84”');

  await act(async () => field?.focus());
  await type();
  await show(form('85'));
  expect(said()).toBe('');
  // The field keeps its focus here: the change event ends the typing just as leaving does.
  await act(async () => field?.dispatchEvent(new Event('change', { bubbles: true })));
  expect(said(), 'after Enter').toContain('“85”');
});
