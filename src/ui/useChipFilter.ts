import { useState } from 'react';
import type { Tone } from './tone';

interface ChipFilter<Item, Value> {
  readonly value: Value;
  readonly label: string;
  readonly dot?: Tone;
  readonly fits: (item: Item) => boolean;
  /** Shows more items than those that fit, without counting them. */
  readonly keeps?: (item: Item) => boolean;
}

interface Options<Value> {
  /** Chosen until the user chooses: the first of these that has matches. */
  readonly first?: readonly Value[];
  /** Keeps chips without matches, so that they can be chosen too. */
  readonly keepsEmpty?: boolean;
}

/**
 * Chips that filter a list and count their matches. The first chip stands for all items. While the chosen one has no
 * matches, the list shows what it showed at first.
 */
export function useChipFilter<Item, Value extends string>(
  items: readonly Item[],
  filters: readonly [ChipFilter<Item, Value>, ...ChipFilter<Item, Value>[]],
  { first = [], keepsEmpty = false }: Options<Value> = {},
) {
  const [chosen, setChosen] = useState<Value | null>(null);
  const found = filters.map((filter) => ({
    ...filter,
    count: items.filter(filter.fits).length,
    items: items.filter((item) => filter.fits(item) || filter.keeps?.(item)),
  }));
  const chips = found.filter((filter, index) => index === 0 || keepsEmpty || filter.items.length > 0);
  const current =
    [chosen, ...first].map((value) => chips.find((chip) => chip.value === value)).find((chip) => chip) ?? chips[0];
  return {
    shown: current?.items ?? items,
    /** Props for `Chips`. */
    filter: {
      chips: chips.map(({ value, label, dot, count }) => ({ value, label, dot, count })),
      value: current?.value ?? filters[0].value,
      onChange: setChosen,
    },
  };
}
