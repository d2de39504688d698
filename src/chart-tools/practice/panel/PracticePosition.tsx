/*
 * Shows the open practice position with its running result, and closes half or all of it. The
 * practice store gives the position and the price, the replay store only the bar on which a close
 * is booked.
 */
import { useStore } from 'zustand';
import { useSinglePress } from '#chart-tools/practice/useSinglePress';
import { practiceStore } from '#core/stores/practiceStore';
import { replayStore } from '#core/stores/replayStore';
import { positionPnl } from '#engines/practice/practiceMargin';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { classes } from '#ui/classes';
import { Figure } from '#ui/Figure';
import { Side } from '#ui/Side';
import { formatPracticePrice, formatPracticeResult } from './practiceFigures';

/** The open practice position. Without one its room stays empty, so that nothing moves when a stop is hit. */
export function PracticePosition({ symbol }: { readonly symbol: string }) {
  const t = useTranslate();
  const { account, cursorPrice, close, closePart } = useStore(practiceStore);
  // Both hooks stand above the early return, because React needs them in each render, with or
  // without a position. The cursor is read at the press, and 0.5 is the share to close.
  const closeHalf = useSinglePress(() => closePart(replayStore.getState().cursor, 0.5, cursorPrice));
  const closeAll = useSinglePress(() => close(replayStore.getState().cursor, cursorPrice));
  // Undefined without an account and null or undefined without a position; both lead to the empty
  // text.
  const position = account?.position;
  if (!position) return <p className="position none">{t('replayPaper.belumAdaPosisi')}</p>;

  const { side, qty, entry, leverage, liq } = position;
  // Worked out at the cursor's price in each render, so it moves with the replay. Only a result
  // below 0 gets the colours of a loss; exactly 0 looks like a gain.
  const result = positionPnl(side, entry, cursorPrice, qty);
  // The quote currency is cut off at the end of the symbol only: BTCUSDT is shown as BTC, and a
  // symbol with another ending stays whole.
  return (
    <div className={classes('position', result < 0 ? 'bear' : 'bull')}>
      <div className="row">
        <Side of={side}>{t(side === 'long' ? 'replayPaper.long' : 'replayPaper.short')}</Side>
        <span className="n">
          {formatPracticePrice(qty)} {symbol.replace(/USDT$/, '')} <span className="mu">{leverage}x</span>
        </span>
        <span className={classes('n result', result < 0 ? 'dn' : 'up')}>{formatPracticeResult(result)}</span>
      </div>
      <div className="row">
        <dl>
          <dt>{t('replayPaper.masuk')}</dt>
          <dd>
            <Figure text={formatPracticePrice(entry)} />
          </dd>
          <dt>{t('replayPaper.likuidasi')}</dt>
          <dd>
            <Figure className="dnq" text={formatPracticePrice(liq)} />
          </dd>
        </dl>
        <Button size="sm" onClick={closeHalf}>
          {t('replayPaper.tutupSeparuh')}
        </Button>
        <Button size="sm" onClick={closeAll}>
          {t('replayPaper.tutupPosisi')}
        </Button>
      </div>
    </div>
  );
}
