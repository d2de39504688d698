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
  readonly keyOf: (row: Row) => string;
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

/**
 * A table built from a list of columns, with its loading, failed and empty states. Long lists render only the visible
 * rows. Give each view of a list its own `key`, so that its sort order starts afresh.
 */
export function ColumnTable<Row>(props: ColumnTableProps<Row>) {
  const { label, columns, shown, keyOf, empty, sorted, openLabel, onOpen, openKey, detail, items, ...states } = props;
  const t = useTranslate();
  const [order, setOrder] = useState(sorted);
  const rows = useMemo(() => items && sortRows(items, columns, order), [items, columns, order]);
  const visible = useMemo(
    () => shown?.flatMap((id) => columns.find((column) => column.id === id) ?? []) ?? columns,
    [columns, shown],
  );

  const headOf = ({ id, head, isFigure, sortBy, sortTitles }: Column<Row>, index: number) => {
    const right = isFigure && index > 0;
    if (!sortBy) {
      return (
        <th key={id} className={right ? 'r' : undefined}>
          {t(head)}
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
    <Table label={label}>
      <colgroup>
        {visible.map(({ id, width }, index) => {
          const marker = detail && index === 0 ? ' + 14px + var(--s-2)' : '';
          return <col key={id} style={{ width: `calc(${width}ch + 2 * var(--pad)${marker})` }} />;
        })}
      </colgroup>
      <thead>
        <tr>{visible.map(headOf)}</tr>
      </thead>
      <tbody>
        <LongTableRows items={list} keyOf={keyOf}>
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
