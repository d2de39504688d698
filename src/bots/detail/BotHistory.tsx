import { useMemo } from 'react';
import { useTranslate } from '#i18n/useTranslate';
import { ColumnTable } from '#ui/ColumnTable';
import { EmptyState } from '#ui/EmptyState';
import type { DcaPage, GridPage } from './BotPage';
import { DCA_COLUMNS, dcaRows, GRID_COLUMNS, gridRows } from './history';

const keyOf = ({ key }: { readonly key: string }) => key;
/** What the page knows has been asked for already. */
const KNOWN = { isError: false, isFetching: false, refetch: () => {} };

export function GridHistory({ page }: { readonly page: GridPage }) {
  const t = useTranslate();
  const { bot, fills } = page;
  const rows = useMemo(() => gridRows({ bot, fills }), [bot, fills]);
  return (
    <>
      <p className="list-line mu">{t('botDetail.history.toolbar.grid', { count: rows.length })}</p>
      <ColumnTable
        label={t('botDetail.tab.trades')}
        columns={GRID_COLUMNS}
        items={rows}
        keyOf={keyOf}
        request={KNOWN}
        loading=""
        failed=""
        empty={<EmptyState title={t('botDetail.aside.grid.empty')} />}
      />
    </>
  );
}

export function DcaHistory({ page }: { readonly page: DcaPage }) {
  const t = useTranslate();
  const { bot, fills, exits } = page;
  const rows = useMemo(() => dcaRows({ bot, fills, exits }), [bot, fills, exits]);
  return (
    <>
      <p className="list-line mu">{t('botDetail.history.toolbar.dca', { count: rows.length })}</p>
      <ColumnTable
        label={t('botDetail.tab.history')}
        columns={DCA_COLUMNS}
        items={rows}
        keyOf={keyOf}
        request={KNOWN}
        loading=""
        failed=""
        empty={<EmptyState title={t('botDetail.chart.dca.empty')} />}
      />
    </>
  );
}
