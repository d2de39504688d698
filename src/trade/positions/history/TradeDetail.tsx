/*
 * Shows a single journal trade in a dialog, its facts in the body and two buttons in the footer,
 * one of which leads to the chart of the traded pair.
 */
import { goTo } from '#base/address';
import { openPair } from '#blocks/screens/openPair';
import { TradeFacts } from '#blocks/trades/TradeFacts';
import { useTranslate } from '#i18n/useTranslate';
import type { JournalTrade } from '#records/journal';
import { Button } from '#ui/Button';
import { Dialog } from '#ui/overlays/Dialog';

interface TradeDetailProps {
  readonly open: boolean;
  readonly onClose: () => void;
  readonly trade: JournalTrade;
}

export function TradeDetail({ open, onClose, trade }: TradeDetailProps) {
  const t = useTranslate();
  const { pair } = trade;
  return (
    <Dialog
      open={open}
      onClose={onClose}
      title={`${t('positionsCard.detailTitle')} · ${pair}`}
      footer={
        <>
          <Button
            look="quiet"
            title={t('positionsCard.openChartTitle', { pair })}
            onClick={() => {
              // The pair is handed over before the chart panel is asked for. Closing has to be
              // requested as well, because the dialog holds no open state of its own and stays
              // until the parent changes `open`.
              openPair({ symbol: pair });
              goTo({ change: { panel: 'chart' } }, 'replace');
              onClose();
            }}
          >
            {t('positionsCard.viewChartBtn')}
          </Button>
          <Button onClick={onClose}>{t('positionsCard.closeBtn')}</Button>
        </>
      }
    >
      <TradeFacts of={trade} />
    </Dialog>
  );
}
