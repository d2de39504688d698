import { Fragment, useRef, useState } from 'react';
import type { LongListProps } from './LongList';
import { LongTableGap } from './LongTableGap';
import { useRowsInSight } from './useRowsInSight';
import './longTable.css';

/**
 * The rows of a `Table` with hundreds of them, of which only those in sight are drawn. Columns are as wide as their
 * heads say, or all the same, since nobody knows what the other rows hold.
 */
export function LongTableBody<Item>({ items, keyOf, rowHeight = 32, children }: LongListProps<Item>) {
  const begin = useRef<HTMLTableSectionElement>(null);
  const [heldKey, setHeldKey] = useState<string | null>(null);
  const { rows, rest, measure } = useRowsInSight({ list: begin, keys: items.map(keyOf), rowHeight, heldKey });
  return (
    <>
      <tbody ref={begin} className="long-table" />
      {rows.map(({ index, key, gap }) => {
        const item = items[index];
        return (
          item !== undefined && (
            <Fragment key={key}>
              <LongTableGap height={gap} />
              {/* A body for each, because a row may come with its details. */}
              <tbody ref={measure} data-index={index} onFocus={() => setHeldKey(key)}>
                {children(item, index)}
              </tbody>
            </Fragment>
          )
        );
      })}
      <LongTableGap height={rest} />
    </>
  );
}
