import { Fragment, type KeyboardEvent, type ReactNode, useId, useLayoutEffect, useRef, useState } from 'react';
import { classes } from './classes';
import type { LongListProps } from './LongList';
import { LongTableGap } from './LongTableGap';
import { opensWhole } from './opensWhole';
import { SearchField } from './SearchField';
import { useRowsInSight } from './useRowsInSight';
import './searchList.css';

interface SearchListProps<Item> extends Omit<LongListProps<Item>, 'children'> {
  /** Says what is searched. Names the field and the list, and is the field's placeholder. */
  readonly label: string;
  readonly search: string;
  readonly onSearch: (search: string) => void;
  /**
   * Called on a press on a row, and on Enter for the active row. That is the first row until an arrow key is pressed.
   */
  readonly onChoose: (item: Item) => void;
  /** Key of the item in use, which is marked. */
  readonly chosenKey?: string | null;
  /** Shown between the field and the rows, such as tabs. */
  readonly filter?: ReactNode;
  /** Heads of the columns, a `th` each. */
  readonly columns?: ReactNode;
  /**
   * Cells of a row, a `td` each. Give `tabIndex` to the buttons in them, so that Tab reaches only those of the active
   * row.
   */
  readonly children: (item: Item, tabIndex: 0 | -1) => ReactNode;
  /** Shown instead of the rows if there are none. */
  readonly empty: ReactNode;
}

const STEPS: Readonly<Record<string, number>> = { ArrowDown: 1, ArrowUp: -1, PageDown: 10, PageUp: -10 };

/**
 * A search field above its results. The focus stays in the field: arrow keys move through the rows, Enter chooses one.
 */
export function SearchList<Item>(props: SearchListProps<Item>) {
  const { label, search, onSearch, onChoose, chosenKey, filter, columns, empty } = props;
  const { items, keyOf, rowHeight = 36, children } = props;
  const id = useId();
  const field = useRef<HTMLInputElement>(null);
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
    // In languages such as Japanese, several keys compose a word and Enter completes it.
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

  /** A press on a filter takes the focus from the field. What is typed or corrected then still belongs to it. */
  function typeInField({ key, ctrlKey, metaKey, altKey }: KeyboardEvent): void {
    if (/^(\S|Backspace)$/.test(key) && !ctrlKey && !metaKey && !altKey) field.current?.focus();
  }

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: the keys are those of the field
    <div className="search-list" onKeyDown={typeInField}>
      <SearchField
        ref={field}
        label={label}
        value={search}
        onChange={(event) => changeSearch(event.target.value)}
        onKeyDown={press}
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
