import { Fragment, type KeyboardEvent, type ReactNode, useId, useLayoutEffect, useRef, useState } from 'react';
import { classes } from './classes';
import type { LongListProps } from './LongList';
import { LongTableGap } from './LongTableGap';
import { opensWhole } from './opensWhole';
import { SearchField } from './SearchField';
import { useRowsInSight } from './useRowsInSight';
import './searchList.css';

interface SearchListProps<Item> extends Omit<LongListProps<Item>, 'children'> {
  /** What is searched: the name and placeholder of the field, and the name of the list. */
  readonly label: string;
  readonly search: string;
  readonly onSearch: (search: string) => void;
  /** A press on a row, or Enter on the one that the arrow keys have reached; at first that is the first one. */
  readonly onChoose: (item: Item) => void;
  /** The key of the one in use, which is marked. */
  readonly chosenKey?: string | null;
  /** Stands between field and rows, like tabs. */
  readonly filter?: ReactNode;
  /** The heads of the columns: a `th` each. */
  readonly columns?: ReactNode;
  /** The cells of a row: a `td` each. A button in them takes the `tabIndex`, so that Tab reaches only one row's. */
  readonly children: (item: Item, tabIndex: 0 | -1) => ReactNode;
  /** Stands in place of the rows when there are none. */
  readonly empty: ReactNode;
  readonly autoFocus?: boolean;
}

const STEPS: Readonly<Record<string, number>> = { ArrowDown: 1, ArrowUp: -1, PageDown: 10, PageUp: -10 };

/** A search field over its results. The keyboard stays in the field: arrows go through the rows, Enter chooses. */
export function SearchList<Item>(props: SearchListProps<Item>) {
  const { label, search, onSearch, onChoose, chosenKey, filter, columns, empty, autoFocus } = props;
  const { items, keyOf, rowHeight = 36, children } = props;
  const id = useId();
  const begin = useRef<HTMLTableRowElement>(null);
  const box = useRef<HTMLDivElement>(null);
  const [reachedKey, setReachedKey] = useState<string | null>(null);

  const keys = items.map(keyOf);
  const active = Math.max(0, reachedKey === null ? 0 : keys.indexOf(reachedKey));
  const activeKey = keys[active] ?? null;
  const { rows, rest, measure } = useRowsInSight({ list: begin, keys, rowHeight, heldKey: activeKey });

  useLayoutEffect(() => {
    if (reachedKey !== null) box.current?.querySelector('.active')?.scrollIntoView({ block: 'nearest' });
  }, [reachedKey]);

  function changeSearch(text: string): void {
    setReachedKey(null);
    box.current?.scrollTo({ top: 0 });
    onSearch(text);
  }

  function press(event: KeyboardEvent): void {
    // Enter also ends a word in languages that are typed with several keys for a sign.
    if (event.nativeEvent.isComposing) return;
    const item = items[active];
    if (event.key === 'Enter' && item !== undefined) {
      event.preventDefault();
      onChoose(item);
    }
    const step = STEPS[event.key];
    if (step === undefined) return;
    event.preventDefault();
    setReachedKey(keys[Math.min(keys.length - 1, Math.max(0, active + step))] ?? null);
  }

  return (
    <div className="search-list">
      <SearchField
        label={label}
        value={search}
        onChange={(event) => changeSearch(event.target.value)}
        onKeyDown={press}
        autoFocus={autoFocus}
        autoComplete="off"
        role="combobox"
        aria-autocomplete="list"
        aria-haspopup="grid"
        aria-expanded={items.length > 0}
        aria-controls={id}
        aria-activedescendant={activeKey === null ? undefined : `${id}${activeKey}`}
      />
      {filter}
      {items.length === 0 && <div className="none">{empty}</div>}
      <div ref={box} className="scroll" hidden={items.length === 0}>
        {/* biome-ignore lint/a11y/noNoninteractiveElementToInteractiveRole: a table whose rows can be reached */}
        <table id={id} className="tbl" role="grid" aria-label={label} aria-rowcount={items.length}>
          {columns && (
            <thead>
              <tr>{columns}</tr>
            </thead>
          )}
          <tbody>
            <LongTableGap ref={begin} />
            {rows.map(({ index, key, gap }) => {
              const item = items[index];
              const isActive = index === active;
              return (
                item !== undefined && (
                  <Fragment key={key}>
                    {gap > 0 && <LongTableGap height={gap} />}
                    <tr
                      ref={(row) => {
                        if (row) measure(index, row);
                      }}
                      id={`${id}${key}`}
                      className={classes(isActive && 'active', key === chosenKey && 'on')}
                      aria-rowindex={index + 1}
                      aria-selected={isActive}
                      aria-current={key === chosenKey || undefined}
                      onClick={(event) => opensWhole(event) && onChoose(item)}
                    >
                      {children(item, isActive ? 0 : -1)}
                    </tr>
                  </Fragment>
                )
              );
            })}
            {rest > 0 && <LongTableGap height={rest} />}
          </tbody>
        </table>
      </div>
    </div>
  );
}
