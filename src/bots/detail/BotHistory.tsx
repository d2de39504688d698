/*
 * Shows a bot's past trades as a table with a line above that counts them. The two exported
 * components differ in the data, columns and text keys they choose; one generic component draws
 * the result. Rows are derived from page data that is already there, so this part makes no request
 * of its own.
 */
import { useMemo } from 'react';
import { useTranslate } from '#i18n/useTranslate';
import type { Column } from '#ui/Column';
import { ColumnTable } from '#ui/ColumnTable';
import { EmptyState } from '#ui/EmptyState';
import type { DcaPage, GridPage } from './BotPage';
import { DCA_COLUMNS, dcaRows, GRID_COLUMNS, gridRows } from './history';

export function GridHistory({ page }: { readonly page: GridPage }) {
  const { bot, trades } = page;
  // Depends on `bot` and `trades` instead of `page`, so a new page object with the same contents
  // doesn't rebuild the rows.
  const rows = useMemo(() => gridRows({ bot, trades }), [bot, trades]);
  return (
    <Rows
      label="botDetail.tab.trades"
      count="botDetail.history.toolbar.grid"
      empty="botDetail.aside.grid.empty"
      columns={GRID_COLUMNS}
      items={rows}
    />
  );
}

export function DcaHistory({ page }: { readonly page: DcaPage }) {
  const { bot, fills, exits } = page;
  // Buys and exits arrive as separate lists and are turned into the rows of one table here.
  const rows = useMemo(() => dcaRows({ bot, fills, exits }), [bot, fills, exits]);
  return (
    <Rows
      label="botDetail.tab.history"
      count="botDetail.history.toolbar.dca"
      empty="botDetail.chart.dca.empty"
      columns={DCA_COLUMNS}
      items={rows}
    />
  );
}

interface RowsProps<Row> {
  /** Text keys. */
  readonly label: string;
  /**
   * Text key of the line above the table; its `count` is the number of rows.
   */
  readonly count: string;
  readonly empty: string;
  readonly columns: readonly Column<Row>[];
  readonly items: readonly Row[];
}

/**
 * Defined once at module level, so the table gets the same function on each render.
 */
const keyOf = ({ key }: { readonly key: string }) => key;
/** Request state for `ColumnTable`, which gets rows that are loaded already. */
const KNOWN = { isError: false, isFetching: false, refetch: () => {} };

/**
 * Rows may have any shape as long as they carry a string `key`, which identifies them in the
 * table.
 */
function Rows<Row extends { readonly key: string }>({ label, count, empty, columns, items }: RowsProps<Row>) {
  const t = useTranslate();
  return (
    <>
      <p className="list-line mu">{t(count, { count: items.length })}</p>
      <ColumnTable
        label={t(label)}
        columns={columns}
        items={items}
        keyOf={keyOf}
        request={KNOWN}
        loading=""
        failed=""
        empty={<EmptyState title={t(empty)} />}
      />
    </>
  );
}
