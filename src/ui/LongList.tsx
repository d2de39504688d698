import { Fragment, type ReactNode, useRef, useState } from 'react';
import { useRowsInSight } from './useRowsInSight';

export interface LongListProps<Item> {
  readonly items: readonly Item[];
  readonly keyOf: (item: Item) => string;
  /** Estimated height of a row in px. The real height is measured. */
  readonly rowHeight?: number;
  readonly children: (item: Item, index: number) => ReactNode;
}

interface Props<Item> extends LongListProps<Item> {
  /** Names the list for screen readers. */
  readonly label: string;
}

/** A list of hundreds of rows that renders only the visible ones. In a table, use `LongTableRows`. */
export function LongList<Item>({ label, items, keyOf, rowHeight = 44, children }: Props<Item>) {
  const list = useRef<HTMLUListElement>(null);
  const [heldKey, setHeldKey] = useState<string | null>(null);
  const { rows, rest, measure } = useRowsInSight({ list, keys: items.map(keyOf), rowHeight, heldKey });
  return (
    <ul ref={list} className="long-list" aria-label={label}>
      {rows.map(({ index, key, gap }) => {
        const item = items[index];
        return (
          item !== undefined && (
            <Fragment key={key}>
              {gap > 0 && <li aria-hidden="true" style={{ height: gap }} />}
              <li
                ref={(row) => {
                  if (row) measure(index, row);
                }}
                aria-posinset={index + 1}
                aria-setsize={items.length}
                onFocus={() => setHeldKey(key)}
              >
                {children(item, index)}
              </li>
            </Fragment>
          )
        );
      })}
      {rest > 0 && <li aria-hidden="true" style={{ height: rest }} />}
    </ul>
  );
}
