import { useMemo } from 'react';
import { useTranslate } from '#i18n/useTranslate';
import type { Column } from '#ui/Column';
import { ColumnTable } from '#ui/ColumnTable';
import { EmptyState } from '#ui/EmptyState';
import type { DcaPage, GridPage } from './BotPage';
import { DCA_COLUMNS, dcaRows, GRID_COLUMNS, gridRows } from './history';

export function GridHistory({ page }: { readonly page: GridPage }) {
  const { bot, trades } = page;
  const rows = useMemo(() => gridRows({ bot, trades }), [bot, trades]);
  return <Rows kind="grid" tab="trades" none="aside.grid.empty" columns={GRID_COLUMNS} items={rows} />;
}

export function DcaHistory({ page }: { readonly page: DcaPage }) {
  const { bot, fills, exits } = page;
  const rows = useMemo(() => dcaRows({ bot, fills, exits }), [bot, fills, exits]);
  return <Rows kind="dca" tab="history" none="chart.dca.empty" columns={DCA_COLUMNS} items={rows} />;
}

interface RowsProps<Row> {
  readonly kind: 'grid' | 'dca';
  /** The ends of their keys: the tab that it stands in, and what it says without rows. */
  readonly tab: string;
  readonly none: string;
  readonly columns: readonly Column<Row>[];
  readonly items: readonly Row[];
}

const keyOf = ({ key }: { readonly key: string }) => key;
/** What the page knows has been asked for already. */
const KNOWN = { isError: false, isFetching: false, refetch: () => {} };

function Rows<Row extends { readonly key: string }>({ kind, tab, none, columns, items }: RowsProps<Row>) {
  const t = useTranslate();
  return (
    <>
      <p className="list-line mu">{t(`botDetail.history.toolbar.${kind}`, { count: items.length })}</p>
      <ColumnTable
        label={t(`botDetail.tab.${tab}`)}
        columns={columns}
        items={items}
        keyOf={keyOf}
        request={KNOWN}
        loading=""
        failed=""
        empty={<EmptyState title={t(`botDetail.${none}`)} />}
      />
    </>
  );
}
