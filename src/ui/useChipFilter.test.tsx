// @vitest-environment happy-dom
import { act } from 'react';
import { expect, test } from 'vitest';
import { draw } from '#base/draw';
import { Chips } from './Chips';
import { useChipFilter } from './useChipFilter';

/**
 * One string serves as value, label and the kind that fits.
 */
const is = (value: string) => ({ value, label: value, fits: (kind: string) => kind === value });

function Rules({ kinds }: { readonly kinds: readonly string[] }) {
  const all = { value: 'all', label: 'all', fits: () => true };
  const { shown, filter } = useChipFilter(kinds, [all, is('waiting'), is('news')], { first: ['waiting'] });
  return (
    <>
      <Chips label="Kind" {...filter} />
      <output>{shown.join(' ')}</output>
    </>
  );
}

test('a chosen chip is ignored while it has no matches, and applies again once it has some', async () => {
  // No item is waiting, so that chip is left out and the preferred value falls through to the
  // first chip.
  const { page, show } = await draw(<Rules kinds={['price', 'news']} />);
  const shown = () => page.querySelector('output')?.textContent;
  const chips = () => Array.from(page.querySelectorAll('label'), (chip) => chip.textContent).join(' ');
  expect([chips(), shown()]).toEqual(['all2 news1', 'price news']);

  // Nothing was clicked yet, so `first` takes effect as soon as a waiting item exists.
  await show(<Rules kinds={['price', 'news', 'waiting']} />);
  expect([chips(), shown()]).toEqual(['all3 waiting1 news1', 'waiting']);

  // Chips keep the order of the filters, which makes news the last label.
  await act(async () => page.querySelector<HTMLElement>('label:last-child input')?.click());
  expect(shown()).toBe('news');
  // The choice stays in state, but its chip is gone, and waiting has no match either.
  await show(<Rules kinds={['price']} />);
  expect([chips(), shown()]).toEqual(['all1', 'price']);
  // There is no click in between: the stored choice alone brings news back.
  await show(<Rules kinds={['price', 'news']} />);
  expect(shown()).toBe('news');
});
