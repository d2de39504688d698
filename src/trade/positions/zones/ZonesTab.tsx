/*
 * Sets up the shared PendingList for zones: the kind to query, the translated texts and ZoneRow
 * for the rows. The five heads must match the cells that ZoneRow puts inside PendingCells in
 * number and order; the pair and actions heads come from PendingList.
 */
import { useTranslate } from '#i18n/useTranslate';
import { PendingList } from './PendingList';
import { ZoneRow } from './ZoneRow';

/** Supply and demand zones that the user has installed for the service to trade. */
export function ZonesTab() {
  const t = useTranslate();
  return (
    <PendingList
      kind="zone"
      name={t('positionsCard.tabPendingZone')}
      loading={t('positionsCard.loadingZones')}
      failed={t('positionsCard.zonesLoadError')}
      empty={t('positionsCard.noPendingZones')}
      head={
        <>
          <th className="r">{t('positionsCard.colRange')}</th>
          <th>{t('positionsCard.colTf')}</th>
          <th className="r">{t('positionsCard.colNow')}</th>
          <th>{t('positionsCard.colStatus')}</th>
          <th className="r">{t('positionsCard.colExpire')}</th>
        </>
      }
      Row={ZoneRow}
    />
  );
}
