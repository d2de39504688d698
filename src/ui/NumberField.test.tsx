// @vitest-environment happy-dom
import { act } from 'react';
import { expect, test, vi } from 'vitest';
import { draw } from '#base/draw';
import { NumberField } from './NumberField';

test.each([
  ['0.5 BTC', 'BTC', 0.5],
  ['145', '4', 145],
  ['10 0G', '0G', 10],
])('"%s" with the unit %s is %s', async (text, unit, number) => {
  const onChange = vi.fn();
  const { page } = await draw(<NumberField label="Qty" unit={unit} off="0" value={null} onChange={onChange} />);
  await act(async () => {
    const input = page.querySelector('input');
    Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')?.set?.call(input, text);
    input?.dispatchEvent(new Event('input', { bubbles: true }));
  });
  expect(onChange).toHaveBeenCalledWith(number);
});
