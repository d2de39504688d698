// @vitest-environment happy-dom
import { act } from 'react';
import { expect, test, vi } from 'vitest';
import { draw } from '#base/draw';
import { Button } from './Button';
import { NumberField } from './NumberField';

/**
 * Replaces the whole text at once. The setter comes from the prototype because React tracks the
 * value on the input itself: after a plain `input.value = text` it would see no change and skip
 * `onChange`.
 */
async function type(page: ParentNode, text: string) {
  const input = page.querySelector('input');
  await act(async () => {
    Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')?.set?.call(input, text);
    input?.dispatchEvent(new Event('input', { bubbles: true }));
  });
}

/**
 * React's `onBlur` listens for `focusout`, since `blur` doesn't bubble. The event alone runs the
 * handler; it doesn't move the real focus.
 */
const leave = (page: ParentNode) =>
  act(async () => page.querySelector('input')?.dispatchEvent(new FocusEvent('focusout', { bubbles: true })));

// "145" is a number as it stands, so the unit 4 is not cut out of it. "10 0G" becomes "100G"
// without its space, which is no number, so "0G" is removed and 10 remains.
test.each([
  ['0.5 BTC', 'BTC', 0.5],
  ['145', '4', 145],
  ['10 0G', '0G', 10],
])('"%s" with the unit %s is read as %s', async (text, unit, number) => {
  const onChange = vi.fn();
  const { page } = await draw(<NumberField label="Qty" unit={unit} off="0" value={null} onChange={onChange} />);
  await type(page, text);
  expect(onChange).toHaveBeenCalledWith(number);
});

// Without `near`, "64,500" could be 64.5 or 64500, hence 'unclear'. The empty text gives null
// because `off` is set.
test.each([
  ['64,5', 64.5],
  ['64,500', 'unclear'],
  ['', null],
])(
  'a field with `isPatient` reports "%s" when it loses the focus or is removed, and nothing before',
  async (text, typed) => {
    for (const end of ['left', 'removed']) {
      const onChange = vi.fn();
      const { page, show } = await draw(
        <NumberField label="Low" isPatient keepsUnclear off="0" value={60000} onChange={onChange} />,
      );
      // A field that reported each keystroke would call `onChange` with 6 here.
      await type(page, '6');
      await type(page, text);
      expect(onChange).not.toHaveBeenCalled();
      // Drawing null unmounts the field. No blur comes then, so the cleanup of its effect has to
      // end the edit.
      await (end === 'left' ? leave(page) : show(null));
      expect(onChange.mock.calls, end).toEqual([[typed]]);
    }
  },
);

test('a price that was ambiguous when it was typed counts once the market price is known', async () => {
  const onChange = vi.fn();
  const field = { label: 'Target', keepsUnclear: true, off: '0', onChange } as const;
  const { page, show } = await draw(<NumberField {...field} value={null} />);
  await type(page, '65,000');
  // `onChange` is a mock, so the test itself hands the reported value back, as a parent would. The
  // typed text is still in the field's state, and leaving reads it again, now beside 64,000.
  const unclear = { ...field, value: 'unclear' } as const;
  await show(<NumberField {...unclear} near={64_000} />);
  await leave(page);
  expect(onChange.mock.calls).toEqual([['unclear'], [65_000]]);
});

// Steps start from the typed text if there is any: 20 over a value of 5 gives 21. "Off" holds no
// number to suggest, so Arrow Up in the empty field starts at `min`, 1. The ambiguous "1,500"
// gives nothing to step from.
test.each([
  [null, null, 'PageDown', 'the page'],
  [null, null, 'ArrowDown', 'the page'],
  [null, null, 'ArrowUp', 1],
  [5, '', 'PageDown', 'the page'],
  [5, '20', 'ArrowUp', 21],
  [5, '1,500', 'ArrowUp', 'the page'],
  [5, null, 'PageUp', 15],
] as const)('with the value %s and "%s" typed over it, %s goes to %s', async (value, typed, key, expected) => {
  const onChange = vi.fn();
  const { page } = await draw(
    <NumberField label="Daily loss" isPatient off="Off" min={1} max={50} value={value} onChange={onChange} />,
  );
  if (typed !== null) await type(page, typed);
  const press = new KeyboardEvent('keydown', { key, bubbles: true, cancelable: true });
  // `dispatchEvent` returns false once a handler has called `preventDefault`, which works only on
  // a cancelable event. True therefore means that the key still scrolls the page.
  const isLeftToPage = await act(async () => page.querySelector('input')?.dispatchEvent(press));
  expect(isLeftToPage).toBe(typeof expected !== 'number');
  expect(onChange, 'nothing is reported before the field loses the focus').not.toHaveBeenCalled();
  await leave(page);
  if (typeof expected === 'number') expect(onChange.mock.calls).toEqual([[expected]]);
});

test('Arrow Up in an empty price begins at the suggested one', async () => {
  const onChange = vi.fn();
  const { page } = await draw(<NumberField label="SL" keepsUnclear off="82921.03" value={null} onChange={onChange} />);
  const press = new KeyboardEvent('keydown', { key: 'ArrowUp', bubbles: true });
  await act(async () => page.querySelector('input')?.dispatchEvent(press));
  // The first press takes the suggestion as it is, without adding a step.
  expect(onChange.mock.calls).toEqual([[82921.03]]);
});

// `min` counts as 0 when it is left out, but only a `min` that was passed makes a typed 0 a real
// answer. Otherwise `orElse` steps in, here 3.
test('a 0 is kept where `min` allows it, and replaced by the default value elsewhere', async () => {
  for (const [min, kept] of [
    [0, 0],
    [undefined, 3],
  ] as const) {
    const onChange = vi.fn();
    const { page } = await draw(<NumberField label="Times" min={min} orElse={3} value={1} onChange={onChange} />);
    await type(page, '0');
    await leave(page);
    // Only the last call counts, because typing has already reported the 0 before the field is
    // left.
    expect(onChange).toHaveBeenLastCalledWith(kept);
  }
});

/** Text typed into a field from 1 to 90, and how often the next press sends its form. */
const TYPED = [
  ['1,500', 0],
  ['95', 0],
  ['', 0],
  ['30', 1],
] as const;

// With limits of 1 and 90 and no `off`, "1,500" falls back to 15, "95" becomes 90 and the empty
// text becomes 1. Each of these stops the first Enter, so that the user sees the changed number.
// The second Enter finds no edit to settle and goes through.
test.each(TYPED)('Enter in a field with "%s" sends its form %s times', async (text, times) => {
  const { page } = await draw(<NumberField label="Drawdown" min={1} max={90} value={15} onChange={() => {}} />);
  const enter = () => {
    const key = new KeyboardEvent('keydown', { key: 'Enter', bubbles: true, cancelable: true });
    return act(async () => page.querySelector('input')?.dispatchEvent(key));
  };
  await type(page, text);
  expect(await enter()).toBe(times === 1);
  expect(await enter()).toBe(true);
});

test.each(TYPED)('each of two quick clicks after "%s" sends the form %s times', async (text, times) => {
  for (const look of ['primary', 'buy', 'sell'] as const) {
    const send = vi.fn();
    const { page } = await draw(
      <>
        <NumberField label="Drawdown" min={1} max={90} value={15} onChange={() => {}} />
        <Button look={look} onClick={send}>
          Deploy
        </Button>
      </>,
    );
    const press = (type: string, detail: number) =>
      act(async () => page.querySelector('button')?.dispatchEvent(new MouseEvent(type, { bubbles: true, detail })));
    await type(page, text);
    // The order is that of a browser: pressing the mouse button takes the focus from the field, so
    // the number is corrected before the click arrives.
    await press('mousedown', 1);
    await leave(page);
    await press('click', 1);
    // `detail` counts the clicks in a quick series, so 2 marks the second half of a double click.
    // It must be held back like the first, while a new series starting at 1 gets through.
    await press('mousedown', 2);
    await press('click', 2);
    expect(send, look).toHaveBeenCalledTimes(2 * times);
    await press('mousedown', 1);
    await press('click', 1);
    expect(send, look).toHaveBeenCalledTimes(2 * times + 1);
  }
});

// The range from 0 to 2 covers all of "10", so all three digits of "106" must be selected. From 2
// to 2 it is only a cursor, which ends up behind the new text.
test.each([
  ['all of it is selected', 0, [0, 3]],
  ['the cursor is at its end', 2, [3, 3]],
])('after an answer has changed a number, %s as before', async (_, start, selection) => {
  const { page, show } = await draw(<NumberField label="Amount" value={10} onChange={vi.fn()} />);
  const input = page.querySelector('input');
  input?.focus();
  input?.setSelectionRange(start, 2);
  await show(<NumberField label="Amount" value={106} onChange={vi.fn()} />);
  expect([input?.selectionStart, input?.selectionEnd]).toEqual(selection);
});

test.each([{ decimals: 0 }, { decimals: 0, isPatient: true }])(
  'what is typed next replaces a number that Enter has changed, with %o',
  async (field) => {
    const { page, show } = await draw(<NumberField label="Drawdown" {...field} value={15} onChange={() => {}} />);
    const input = page.querySelector('input');
    input?.focus();
    await type(page, '94.6');
    await act(async () => input?.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', bubbles: true })));
    // `onChange` does nothing here, so the rounded 95 is passed in by hand. The typed text was not
    // selected, so the selection has to come from the field remembering that Enter was the last
    // key.
    await show(<NumberField label="Drawdown" {...field} value={95} onChange={() => {}} />);
    expect([input?.selectionStart, input?.selectionEnd]).toEqual([0, 2]);
  },
);
