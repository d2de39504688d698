import { Fragment, useRef, useState } from 'react';
import type { LongListProps } from './LongList';
import { LongTableGap } from './LongTableGap';
import { usePhoneWidth } from './usePhoneWidth';
import { useRowsInSight } from './useRowsInSight';

/** Up to this number, all rows are rendered without checking which are visible. */
export const MOST_DRAWN = 40;

interface LongTableRowsProps<Item> extends LongListProps<Item> {
  /** Up to this number, all rows are rendered. */
  readonly mostDrawn?: number;
}

/**
 * Rows of a `Table` that may be hundreds long: only the visible ones are rendered. Belongs in the `tbody`. Columns get
 * their width from their heads, or equal widths, since the content of most rows is unknown.
 */
export function LongTableRows<Item>(props: LongTableRowsProps<Item>) {
  const { items, keyOf, mostDrawn = MOST_DRAWN, children } = props;
  if (items.length > mostDrawn) return <RowsInSight {...props} />;
  return items.map((item, index) => <Fragment key={keyOf(item)}>{children(item, index)}</Fragment>);
}

function RowsInSight<Item>({ items, keyOf, rowHeight, children }: LongListProps<Item>) {
  const usualHeight = usePhoneWidth() ? 48 : 32;
  const begin = useRef<HTMLTableRowElement>(null);
  const [heldKey, setHeldKey] = useState<string | null>(null);
  const { rows, rest, measure } = useRowsInSight({
    list: begin,
    keys: items.map(keyOf),
    rowHeight: rowHeight ?? usualHeight,
    heldKey,
  });
  return (
    <>
      <LongTableGap ref={begin} />
      {rows.map(({ index, key, gap }) => {
        const item = items[index];
        return (
          item !== undefined && (
            <Fragment key={key}>
              {gap > 0 && <LongTableGap height={gap} />}
              {/* biome-ignore lint/complexity/noUselessFragments: it measures a row together with its details */}
              <Fragment
                ref={(row) => {
                  if (!row) return;
                  measure(index, row);
                  const hold = () => setHeldKey(key);
                  row.addEventListener('focusin', hold);
                  return () => row.removeEventListener('focusin', hold);
                }}
              >
                {children(item, index)}
              </Fragment>
            </Fragment>
          )
        );
      })}
      {rest > 0 && <LongTableGap height={rest} />}
    </>
  );
}
