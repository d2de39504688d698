import { positionsQuery } from '#core/data/trading/positions';
import { tradingAccess } from '#core/data/tradingAccess';
import { errorToMessage } from '#core/query/errorToMessage';
import { useLiveValue } from '#core/query/liveValue';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { EmptyState } from '#ui/EmptyState';
import { ListStates } from '#ui/ListStates';
import { Table } from '#ui/Table';
import { PositionRow } from './PositionRow';
import './positionsTab.css';

export function PositionsTab() {
  const t = useTranslate();
  const positions = useServiceQuery(positionsQuery());
  const access = useLiveValue(tradingAccess);
  if (access === 'none') return <EmptyState title={t('positionsCard.needApiKey')} />;
  return (
    <ListStates
      items={positions.data}
      request={positions}
      loading={t('positionsCard.loadingPositions')}
      failed={`${t('positionsCard.positionsLoadError')} ${errorToMessage(positions.error, t('positionsCard.unknownError'))}`}
      empty={<EmptyState title={t('positionsCard.noActivePositions')} />}
      expected={4}
    >
      {(rows) => (
        <Table label={t('positionsCard.tabPositions')} tall>
          <thead>
            <tr>
              <th>{t('positionsCard.colPosition')}</th>
              <th>{t('positionsCard.colSource')}</th>
              <th className="r">{t('positionsCard.colQty')}</th>
              <th className="r">{t('positionsCard.colEntry')}</th>
              <th className="r">{t('positionsCard.colMark')}</th>
              <th className="r">{t('positionsCard.colLiq')}</th>
              <th className="r">{t('positionsCard.colSlTp')}</th>
              <th className="r">{t('positionsCard.colUpnl')}</th>
            </tr>
          </thead>
          <tbody>
            {rows.map((position) => (
              <PositionRow key={position.id} position={position} />
            ))}
          </tbody>
        </Table>
      )}
    </ListStates>
  );
}
