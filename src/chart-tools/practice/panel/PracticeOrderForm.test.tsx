// @vitest-environment happy-dom
import { act } from 'react';
import { expect, test } from 'vitest';
import { draw } from '#base/draw';
import { practiceStore } from '#core/stores/practiceStore';
import { PracticeOrderForm } from './PracticeOrderForm';

// Works on the real practice store. Each step runs inside `act`, so that React has rendered the
// change before the page is read.
test('a refusal goes with the refused order, and "order placed" outlasts the clearing of the form', async () => {
  const { startSession, setCursorPrice, setDraft } = practiceStore.getState();
  startSession(0);
  setCursorPrice(100);
  const { page } = await draw(<PracticeOrderForm />);
  const submit = () => act(async () => page.querySelector<HTMLButtonElement>('.submit button')?.click());
  const told = (role: 'alert' | 'status') => page.querySelector(`.submit [role=${role}]`);

  // The form starts with long, for which a stop at 101 is on the wrong side of the price of 100.
  // The later 99 is on the right one.
  await act(async () => setDraft({ sl: 101 }));
  await submit();
  expect(told('alert')).not.toBeNull();
  await act(async () => setDraft({ sl: 99 }));
  expect(told('alert')).toBeNull();
  await submit();
  // The accepted order has emptied the draft, and the note has to survive exactly that change.
  expect(practiceStore.getState().draftSl).toBeNull();
  expect(told('status')).not.toBeNull();
});
