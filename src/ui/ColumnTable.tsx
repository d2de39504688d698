import { type ReactNode, useMemo, useState } from 'react';
import { useTranslate } from '#i18n/useTranslate';
import type { Column } from './Column';
import { ColumnRow } from './ColumnRow';
import { ListStates, type ListStatesProps } from './ListStates';
import { LongTableRows } from './LongTableRows';
import { SortHead } from './SortHead';
import { Table } from './Table';
import { type Order, useSteadyOrder } from './useSteadyOrder';

interface ColumnTableProps<Row> extends Omit<ListStatesProps<Row>, 'empty' | 'columns' | 'children'> {
  /** Names the table for screen readers. */
  readonly label: string;
  /** A constant: rows are drawn anew when it changes. */
  readonly columns: readonly Column<Row>[];
  /** The ids of those that the user wants to see, in that order. Without this all are there. */
  readonly shown?: readonly string[];
  readonly keyOf: (row: Row) => string;
  /** Stands in place of the table. Without this the heads stay, as over a filter that leaves nothing. */
  readonly empty?: ReactNode;
  /** How the rows are sorted until a head is pressed. Without this they stand as they come. */
  readonly sorted?: Order;
  /** What a press on a row opens: "Details of BTCUSDT". Like `onOpen` and `detail` the same function each time. */
  openLabel?(row: Row): string;
  /** With this a press anywhere in a row opens it; buttons and links in it keep their own press. */
  onOpen?(row: Row): void;
  /** The row that is open, which a press closes again. */
  readonly openKey?: string | null;
  /** Stands below the open row. Null where a sheet shows it instead. */
  detail?(row: Row): ReactNode;
}

/**
 * A table in all its states, however long, from a list of columns. Another view of the list gets another `key`, and
 * begins anew.
 */
export function ColumnTable<Row>(props: ColumnTableProps<Row>) {
  const { label, columns, shown, keyOf, empty, sorted, openLabel, onOpen, openKey, detail, items, ...states } = props;
  const t = useTranslate();
  const [order, setOrder] = useState(sorted);
  const rows = useSteadyOrder({ items, keyOf, columns, order });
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
