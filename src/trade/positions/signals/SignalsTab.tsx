/*
 * Sets up the shared PendingList for signals: the kind to query, the translated texts and
 * SignalRow for the rows. The six heads must match the cells that SignalRow puts inside
 * PendingCells in number and order, while PendingList adds the heads for the pair and the actions.
 */
import { useTranslate } from '#i18n/useTranslate';
import { PendingList } from '#trade/positions/zones/PendingList';
import { SignalRow } from './SignalRow';

/** Signals that wait for their entry. */
export function SignalsTab() {
  const t = useTranslate();
  return (
    <PendingList
      kind="signal"
      name={t('positionsCard.tabPendingSignal')}
      loading={t('positionsCard.loadingSignals')}
      failed={t('positionsCard.signalsLoadError')}
      empty={t('positionsCard.noPendingSignals')}
      head={
        <>
          <th className="r">{t('positionsCard.colEntryBand')}</th>
          <th className="r">{t('positionsCard.colSlTp')}</th>
          <th>{t('positionsCard.colTf')}</th>
          <th className="r">{t('positionsCard.colNow')}</th>
          <th>{t('positionsCard.colStatus')}</th>
          <th className="r">{t('positionsCard.colExpire')}</th>
        </>
      }
      Row={SignalRow}
    />
  );
}
