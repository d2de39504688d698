/*
 * Carries a paper bot's sizes over to a live draft. The user's equity on the bot's exchange and
 * the smallest buy for its pair go with the item into scalePaperSizes, which returns the paper,
 * scaled and raised sizes. Two choices held here, isScaled and isRaised, decide which of the three
 * applies. Only the primary button acts on the result: it has paperCloneOf build a draft with the
 * chosen sizes and hands that to onUse.
 */
import { useState } from 'react';
import { numberOrNull } from '#base/numberOrNull';
import { dcaMinBuyQuery, dcaPortfolioQuery } from '#core/data/bots/builderQueries';
import { useServiceQuery } from '#core/query/useServiceQuery';
import type { DcaBot } from '#engines/bots/DcaBot';
import { paperCloneOf } from '#engines/bots/paperCloneOf';
import { scalePaperSizes } from '#engines/bots/scalePaperSizes';
import { useTranslate } from '#i18n/useTranslate';
import type { PaperHistoryItem } from '#records/dcaBots';
import { Button } from '#ui/Button';
import { Checkbox } from '#ui/Checkbox';
import { KeyValue } from '#ui/KeyValue';
import { Note } from '#ui/Note';
import { Dialog } from '#ui/overlays/Dialog';
import { Segmented } from '#ui/Segmented';
import { SkeletonText } from '#ui/SkeletonText';
import { plainNumber } from './plainNumber';

interface UsePaperSettingsProps {
  readonly item: PaperHistoryItem;
  /**
   * Goes to the Dialog alone. The queries and both choices belong to this component, so a choice
   * outlasts closing for as long as the component stays mounted.
   */
  readonly open: boolean;
  readonly onClose: () => void;
  readonly onUse: (draft: DcaBot) => void;
}

/**
 * Dialog that takes a paper bot's settings to the builder of a live bot, with sizes scaled to the user's balance or
 * unchanged.
 */
export function UsePaperSettings({ item, open, onClose, onUse }: UsePaperSettingsProps) {
  const t = useTranslate();
  const { pair, exchange } = item;
  const balance = useServiceQuery(dcaPortfolioQuery(exchange));
  // A missing leverage counts as 1 and one below 1 is lifted to 1, so the query is asked with at
  // least 1.
  const smallest = useServiceQuery(dcaMinBuyQuery(pair, exchange, Math.max(1, item.leverage ?? 1)));
  const [isScaled, setScaled] = useState(true);
  const [isRaised, setRaised] = useState(true);
  // Keeps the primary button disabled until neither query is pending, so that no draft is made
  // from sizes worked out without the balance or the minimum.
  const isKnown = !balance.isPending && !smallest.isPending;
  const real = numberOrNull(balance.data?.equity_usd);
  const least = numberOrNull(smallest.data?.min_buy_usd);
  const sizes = scalePaperSizes(item, real, least);
  const { ratio, onPaper, scaled, raised, isBelowLeast } = sizes;
  // Without a ratio there is nothing to scale by, so the paper sizes apply even though isScaled
  // starts as true.
  const isByBalance = isScaled && ratio !== null;
  const shown = isByBalance ? scaled : onPaper;
  // The list displays `shown`, but the draft gets `chosen`. With a ratio and both choices on, that
  // is `raised`; with isRaised off, `scaled`; with isScaled off, `onPaper`, whatever isRaised
  // says. isRaised keeps its value while its checkbox is hidden.
  const chosen = isByBalance && isRaised ? raised : shown;
  const usd = (size: number | null) => `$${plainNumber(size)}`;
  const start = plainNumber(numberOrNull(item.start_equity));
  return (
    <Dialog
      open={open}
      onClose={onClose}
      closeOnBackdrop={false}
      title={t('lab.rwPakai')}
      footer={
        <>
          <Button look="quiet" onClick={onClose}>
            {t('ui.cancel')}
          </Button>
          <Button
            look="primary"
            disabled={!isKnown}
            onClick={() => {
              // Closes first, so onUse receives the draft without having to close this dialog.
              onClose();
              onUse(paperCloneOf(item, chosen));
            }}
          >
            {t('lab.kvLanjut')}
          </Button>
        </>
      }
    >
      <p className="mu sm">
        {pair} · {exchange} · {t('lab.kvSaldoSim')} ${start} · {t('lab.kvSaldoRiil')}{' '}
        {real === null ? t('lab.kvSaldoTakTerbaca') : usd(real)}
      </p>
      {!isKnown && <SkeletonText />}
      {isKnown && ratio === null && <Note tone="warn">{t('lab.kvTanpaRasio')}</Note>}
      {isKnown && ratio !== null && (
        <>
          <Segmented
            label={t('lab.kvUkuran')}
            segments={[
              { value: 'skala', label: t('lab.kvSkala', { r: plainNumber(ratio) }) },
              { value: 'asli', label: t('lab.kvAsli') },
            ]}
            value={isScaled ? 'skala' : 'asli'}
            onChange={(value) => setScaled(value === 'skala')}
          />
          <dl>
            <KeyValue label={t('lab.rwStPerBeli')}>
              {usd(onPaper.perBuy)} → <b>{usd(shown.perBuy)}</b>
            </KeyValue>
            {onPaper.averaging !== null && (
              <KeyValue label="SO">
                {usd(onPaper.averaging)} → <b>{usd(shown.averaging)}</b>
              </KeyValue>
            )}
          </dl>
          {isScaled && isBelowLeast && (
            <>
              <Note tone="warn">{t('lab.kvDiBawahMin', { min: plainNumber(least) })}</Note>
              <Checkbox checked={isRaised} onChange={setRaised}>
                {t('lab.kvAngkatKeMin', { min: plainNumber(least) })}
              </Checkbox>
            </>
          )}
        </>
      )}
      <p className="mu sm">{t('lab.kvCatatan')}</p>
    </Dialog>
  );
}
