/*
 * Turns the practice settings and the text of the form into an order, and shows its size, its
 * margin and the button that places it. It subscribes to the whole practice store, so a new cursor
 * price recomputes the order. One refusal reason decides whether the button is disabled, and also
 * supplies its tooltip and the line at the end.
 */
import type { ReactNode } from 'react';
import { useStore } from 'zustand';
import { practiceDraftText, practiceOrder } from '#chart-tools/practice/practiceOrder';
import { useSinglePress } from '#chart-tools/practice/useSinglePress';
import { formatBalanceShort } from '#core/format/decimals';
import { practiceStore } from '#core/stores/practiceStore';
import { useTranslate } from '#i18n/useTranslate';
import type { Direction } from '#records/units';
import { Button } from '#ui/Button';
import { Figure } from '#ui/Figure';
import { formatPracticePrice } from './practiceFigures';

interface PracticeSubmitProps {
  readonly side: Direction;
  /** The order's price as typed. */
  readonly entryText: string;
  /** Typed text that is no clear number, if there is any. */
  readonly unclearText: string | undefined;
  readonly onSubmit: () => void;
  /** Result of the last press. */
  readonly children: ReactNode;
}

/** Size of the order, and the button that places it. Only this part of the form changes with every bar. */
export function PracticeSubmit({ side, entryText, unclearText, onSubmit, children }: PracticeSubmitProps) {
  const t = useTranslate();
  const practice = useStore(practiceStore);
  const { type, entry, qty, margin } = practiceOrder(practice.tipeOrder, practice);
  // The compared text contains the side and the draft, so a press after either has changed counts
  // at once, even within the double-click time.
  const submit = useSinglePress(onSubmit, () => practiceDraftText(side));
  const price = type === 'market' ? formatPracticePrice(practice.cursorPrice) : entryText || '-';

  // Unclear text has to be tested first. The store holds null for it, so "95 x" as a limit price
  // gives an entry of 0, and the next check would ask for a price that the user has already typed.
  function refusal(): string | null {
    if (unclearText !== undefined) return t('ui.unclearNumber', { text: unclearText });
    if (type !== 'market' && entry === 0) return t('replayPaper.butuhHarga');
    if (qty > 0) return null;
    // In `risiko` mode the quantity is computed with the draft's stop, so a missing stop is named
    // before the size.
    return t(
      practice.modeQty === 'risiko' && practice.draftSl === null ? 'replayPaper.butuhSl' : 'replayPaper.butuhUkuran',
    );
  }
  const reason = refusal();
  return (
    <div className="submit">
      <p className="comes-to">
        <span>
          {t('replayPaper.jumlah')}: <Figure text={qty > 0 ? formatPracticePrice(qty) : '-'} />
        </span>
        <span>
          {t('replayPaper.margin')}: <Figure text={margin > 0 ? formatBalanceShort(margin) : '-'} />
        </span>
      </p>
      <Button size="big" className={side} disabled={reason !== null} title={reason ?? undefined} onClick={submit}>
        {t(side === 'long' ? 'replayPaper.beli' : 'replayPaper.jual')} {t('replayPaper.diHarga', { harga: price })}
      </Button>
      {children}
      {reason && <p className={unclearText === undefined ? 'mu' : 'wn'}>{reason}</p>}
    </div>
  );
}
