import { type ReactNode, useMemo, useState } from 'react';
import { useTranslate } from '#i18n/useTranslate';
import type { Column } from './Column';
import { ColumnRow } from './ColumnRow';
import { ListStates, type ListStatesProps } from './ListStates';
import { LongTableRows } from './LongTableRows';
import { SortHead } from './SortHead';
import { type Order, sortRows } from './sortRows';
import { Table } from './Table';

interface ColumnTableProps<Row> extends Omit<ListStatesProps<Row>, 'empty' | 'columns' | 'children'> {
  /** Names the table for screen readers. */
  readonly label: string;
  /** Must be a constant: all rows render again when it changes. */
  readonly columns: readonly Column<Row>[];
  /** Ids of the visible columns, in order. All columns by default. */
  readonly shown?: readonly string[];
  /** Ids of the columns that come before all others, for a narrow window. Must be a constant too. */
  readonly first?: readonly string[];
  readonly keyOf: (row: Row) => string;
  /** For rows of two lines. */
  readonly tall?: boolean;
  /** Up to this number, all rows are rendered. */
  readonly mostDrawn?: number;
  /** Shown instead of an empty table. Without it the heads stay, as above a filter without matches. */
  readonly empty?: ReactNode;
  /** Order until a head is pressed. Without it, rows keep the order of `items`. */
  readonly sorted?: Order;
  /**
   * Says what a press on a row opens: "Details of BTCUSDT". Pass the same function on each render, and the same for
   * `onOpen` and `detail`, or all rows render again.
   */
  openLabel?(row: Row): string;
  /** Makes the whole row pressable. Buttons and links in it keep their own press. */
  onOpen?(row: Row): void;
  /** Key of the row whose `detail` is open. */
  readonly openKey?: string | null;
  /** Rendered below the open row. Returns null where a sheet shows the details instead. */
  detail?(row: Row): ReactNode;
}

const NONE: readonly string[] = [];

/**
 * A table built from a list of columns, with its loading, failed and empty states. Long lists render only the visible
 * rows. Give each view of a list its own `key`, so that its sort order starts afresh.
 */
export function ColumnTable<Row>(props: ColumnTableProps<Row>) {
  const { label, columns, shown, first = NONE, keyOf, tall, mostDrawn, empty, sorted, items, ...others } = props;
  const { openLabel, onOpen, openKey, detail, ...states } = others;
  const t = useTranslate();
  const [order, setOrder] = useState(sorted);
  const rows = useMemo(() => items && sortRows(items, columns, order), [items, columns, order]);
  const visible = useMemo(() => {
    const placeOf = ({ id }: Column<Row>) => (first.includes(id) ? first.indexOf(id) : first.length);
    const chosen = shown?.flatMap((id) => columns.find((column) => column.id === id) ?? []) ?? columns;
    return chosen.toSorted((one, other) => placeOf(one) - placeOf(other));
  }, [columns, shown, first]);

  const headOf = ({ id, head, isFigure, isActions, sortBy, sortTitles }: Column<Row>, index: number) => {
    const right = isFigure && index > 0;
    if (!sortBy) {
      return (
        <th key={id} className={right ? 'r' : isActions ? 'actions' : undefined}>
          {isActions ? <span className="vh">{t(head)}</span> : t(head)}
        </th>
      );
    }
    const isDescending = order?.id === id ? order.isDescending : null;
    const direction = isDescending === null ? null : isDescending ? 'descending' : 'ascending';
    return (
      <SortHead
        key={id}
        order={direction}
        right={right}
        title={direction && sortTitles ? t(sortTitles[direction]) : undefined}
        onSort={() => setOrder({ id, isDescending: isDescending === null ? Boolean(isFigure) : !isDescending })}
      >
        {t(head)}
      </SortHead>
    );
  };

  const table = (list: readonly Row[]) => (
    <Table label={label} tall={tall}>
      <colgroup>
        {visible.map(({ id, width }, index) => {
          const marker = detail && index === 0 ? ' + 14px + var(--s-2)' : '';
          const size = width && `calc(${width}ch + 2 * var(--pad)${marker})`;
          return <col key={id} className={`col-${id}`} style={{ width: size }} />;
        })}
      </colgroup>
      <thead>
        <tr>{visible.map(headOf)}</tr>
      </thead>
      <tbody>
        <LongTableRows items={list} keyOf={keyOf} mostDrawn={mostDrawn} rowHeight={tall ? 44 : undefined}>
          {(row) => (
            <ColumnRow
              row={row}
              columns={visible}
              isOpen={openKey === keyOf(row)}
              openLabel={openLabel}
              onOpen={onOpen}
              detail={detail}
            />
          )}
        </LongTableRows>
      </tbody>
    </Table>
  );

  return (
    <ListStates {...states} items={rows} empty={empty ?? table([])}>
      {table}
    </ListStates>
  );
}
