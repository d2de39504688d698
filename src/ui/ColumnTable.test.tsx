// @vitest-environment happy-dom
import { act } from 'react';
import { expect, test } from 'vitest';
import { draw } from '#base/draw';
import type { Column } from './Column';
import { ColumnTable } from './ColumnTable';

interface Trade {
  readonly id: string;
  readonly pnl: number | null;
}

const COLUMNS: readonly Column<Trade>[] = [
  { id: 'id', head: 'Pair', width: 9, cell: ({ id }) => id },
  { id: 'pnl', head: 'PnL', width: 9, isFigure: true, sortBy: ({ pnl }) => pnl, cell: ({ pnl }) => pnl },
];

/**
 * Starts sorted by `pnl`, highest first. `show` draws the same table again with other props, so
 * the order chosen by a press is kept between calls.
 */
async function drawTable(begin: readonly Trade[]) {
  const table = (items: readonly Trade[], shown?: readonly string[], first?: readonly string[]) => (
    <ColumnTable
      label="Trades"
      columns={COLUMNS}
      shown={shown}
      first={first}
      items={items}
      keyOf={({ id }) => id}
      request={{ isError: false, isFetching: false, refetch: () => {} }}
      loading="Loading"
      failed="Failed"
      empty="None"
      sorted={{ id: 'pnl', isDescending: true }}
    />
  );
  const { page, show } = await draw(table(begin));
  return {
    show: (...state: Parameters<typeof table>) => show(table(...state)),
    heads: () => Array.from(page.querySelectorAll('thead th'), (head) => head.textContent.trim()).join(' '),
    // Only `pnl` has a `sortBy`, so the first button on the page is the one in its head.
    pressHead: () => act(async () => page.querySelector('button')?.click()),
    rows: () => Array.from(page.querySelectorAll('tbody th'), (name) => name.textContent).join(' '),
  };
}

/**
 * Keys such as "BTC" keep the order in which they are written, so the record also sets the order
 * of the items.
 */
const trades = (pnls: Readonly<Record<string, number | null>>): readonly Trade[] =>
  Object.entries(pnls).map(([id, pnl]) => ({ id, pnl }));

test('rows without a value come last, whichever way the others are sorted', async () => {
  const { rows, pressHead } = await drawTable(trades({ BTC: 5, ETH: null, SOL: -3, ADA: 9, XRP: 5 }));
  // BTC and XRP tie at 5 and swap places with the direction: XRP leads here, BTC after the press.
  // Only ETH, which has no value, stays where it is.
  expect(rows()).toBe('ADA XRP BTC SOL ETH');
  await pressHead();
  expect(rows()).toBe('SOL BTC XRP ADA ETH');
});

test('the sort order survives an empty list, and hiding the column that it sorts by', async () => {
  const all = trades({ BTC: 5, SOL: -3, ADA: 9 });
  const { rows, show, pressHead } = await drawTable(all);
  // Switches to ascending, which differs from the initial `sorted`. A table that lost its state
  // would fall back to ADA BTC SOL.
  await pressHead();
  await show([]);
  await show(all);
  expect(rows()).toBe('SOL BTC ADA');
  // Hides `pnl` and changes the values. The rows must still follow it in ascending order, 5 before
  // 7, because sorting looks the column up among all columns and not just the visible ones.
  await show(trades({ BTC: 5, SOL: 7 }), ['id']);
  expect(rows()).toBe('BTC SOL');
});

test('columns that are not named among the first ones follow them, so that none is missing on phones', async () => {
  const all = trades({ BTC: 5 });
  const { heads, show } = await drawTable(all);
  // `pnl` gets place 0, and `id`, which isn't named, gets place 1, the length of the list.
  await show(all, undefined, ['pnl']);
  expect(heads()).toBe('PnL Pair');
});
