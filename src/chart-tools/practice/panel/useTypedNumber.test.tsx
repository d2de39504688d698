// @vitest-environment happy-dom
import { act } from 'react';
import { expect, test } from 'vitest';
import { useStore } from 'zustand';
import { draw } from '#base/draw';
import { practiceStore } from '#core/stores/practiceStore';
import { type TypedNumber, useTypedNumber } from './useTypedNumber';

/**
 * Binds the hook to the draft's stop loss, with 85,000 as the market price for ambiguous text. The
 * hook's result goes to `onRender`, so no input element is needed.
 */
function StopField({ onRender }: { readonly onRender: (number: TypedNumber) => void }) {
  const { draftSl, setDraft } = useStore(practiceStore);
  onRender(useTypedNumber(draftSl, (price) => setDraft({ sl: price }), 85_000));
  return null;
}

async function drawField() {
  let shown: TypedNumber | undefined;
  practiceStore.getState().setDraft({ sl: null });
  await draw(
    <StopField
      onRender={(number) => {
        shown = number;
      }}
    />,
  );
  // `field` is a function because each render replaces `shown`; a result kept from before typing
  // would be out of date.
  return { field: () => shown, type: (text: string) => act(async () => shown?.type(text)) };
}

test.each([
  ['95,5', 95.5],
  ['65,000', 65_000],
  ['5,000', null],
  ['-95', null],
  ['95 x', null],
  ['0', null],
  ['0.', null],
  ['0.5', 0.5],
])('a typed "%s" stays in the field, and is %s to the account', async (text, price) => {
  const { field, type } = await drawField();
  await type(text);
  expect(practiceStore.getState().draftSl).toBe(price);
  expect(field()).toMatchObject({ text, isUnclear: price === null });
});

// The store already holds null for "abc", so dragging to 98.5 makes the two numbers differ and the
// hook drops the text. Going back to null must not revive "abc", although null was its number.
test('a field follows its line on the chart, and does not return to what was typed before', async () => {
  const { field, type } = await drawField();
  const drag = (sl: number | null) => act(async () => practiceStore.getState().setDraft({ sl }));
  await type('abc');
  await drag(98.5);
  expect(field()).toMatchObject({ text: '98.5', isUnclear: false });
  await drag(null);
  expect(field()).toMatchObject({ text: '', isUnclear: false });
});
