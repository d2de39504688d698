/*
 * Renders one table row from its columns, with the first column's cell as the row's heading. The
 * callbacks choose the kind of row: plain without `onOpen`, expandable with `detail`, otherwise
 * pressable as a whole.
 */
import { memo, type ReactNode } from 'react';
import { useLanguage } from '#i18n/useTranslate';
import type { Column } from './Column';
import { ExpandableRow } from './ExpandableRow';
import { PressableRow } from './PressableRow';
import './columnRow.css';

interface ColumnRowProps<Row> {
  readonly row: Row;
  readonly columns: readonly Column<Row>[];
  readonly isOpen: boolean;
  openLabel?(row: Row): string;
  onOpen?(row: Row): void;
  /**
   * Called only while the row is open, so closed rows don't pay for their details.
   */
  detail?(row: Row): ReactNode;
}

/** Memoised, so that scrolling and price changes render only the affected rows. */
export const ColumnRow = memo(function ColumnRow(props: ColumnRowProps<unknown>) {
  const { row, columns, isOpen, openLabel, onOpen, detail } = props;
  // The result isn't needed. The call renders the row again when the language changes, which
  // `memo` would otherwise prevent, as cells take their texts from `translate` and not from a
  // hook.
  useLanguage();
  const [first, ...others] = columns;
  const name = first?.cell(row);
  const cells = others.map((column) => (
    <td key={column.id} className={column.isFigure ? 'r' : column.isActions ? 'actions' : undefined}>
      {column.cell(row)}
    </td>
  ));
  if (!onOpen) {
    return (
      <tr>
        <th scope="row">{name}</th>
        {cells}
      </tr>
    );
  }
  const label = openLabel?.(row);
  const open = { head: <span className="vh">{label}</span>, beside: name };
  return detail ? (
    <ExpandableRow {...open} isOpen={isOpen} onToggle={() => onOpen(row)} detail={isOpen && detail(row)}>
      {cells}
    </ExpandableRow>
  ) : (
    <PressableRow {...open} className="column-row" title={label} onOpen={() => onOpen(row)}>
      {cells}
    </PressableRow>
  );
});
