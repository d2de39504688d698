// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest';
import { draw } from '#base/draw';
import { useSinglePress } from './useSinglePress';

interface Form {
  price: string;
  readonly placed: string[];
}

function Buy({ form }: { readonly form: Form }) {
  // Clears the price while placing, so the hook has to read the form again after the action to
  // recognise a repeated press.
  const placeOrder = () => {
    form.placed.push(form.price);
    form.price = '';
  };
  const press = useSinglePress(placeOrder, () => form.price);
  return <button type="button" onClick={press} />;
}

async function drawForm() {
  vi.useFakeTimers();
  const form: Form = { price: '100', placed: [] };
  const { page } = await draw(<Buy form={form} />);
  return { form, press: () => page.querySelector('button')?.click() };
}

test('a double click places one order, even though the first click empties the form', async () => {
  const { form, press } = await drawForm();
  press();
  // The presses come at 0, 400 and 800 ms. An ignored press restarts the wait too, so the third is
  // still a repeat, and only a pause of 501 ms lets one through.
  vi.advanceTimersByTime(400);
  press();
  vi.advanceTimersByTime(400);
  press();
  expect(form.placed).toEqual(['100']);
  vi.advanceTimersByTime(501);
  press();
  expect(form.placed).toEqual(['100', '']);
});

test('another order in the form can be placed at once', async () => {
  const { form, press } = await drawForm();
  press();
  // "101" differs from the form left by the first press, so it counts without any wait. The third
  // press finds that form unchanged and is ignored.
  form.price = '101';
  press();
  press();
  expect(form.placed).toEqual(['100', '101']);
});
