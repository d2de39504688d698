/*
 * Puts together the practice panel: balances, open position, order form and record, which each
 * read the practice store on their own. It is drawn only while there is an account. In the slot it
 * has its own head with a button to fold it; in a sheet it leaves out that head, since the sheet
 * already has a title.
 */
import { ChevronDown, ChevronRight } from 'lucide-react';
import { type CSSProperties, useState } from 'react';
import { useStore } from 'zustand';
import { formatBalanceShort } from '#core/format/decimals';
import { practiceStore } from '#core/stores/practiceStore';
import { freeMargin, practiceEquity } from '#engines/practice/practiceMargin';
import { useTranslate } from '#i18n/useTranslate';
import { classes } from '#ui/classes';
import { Figure } from '#ui/Figure';
import { IconButton } from '#ui/IconButton';
import { keepFocus } from '#ui/keepFocus';
import { Stat } from '#ui/Stat';
import { PracticeOrderForm } from './PracticeOrderForm';
import { PracticePosition } from './PracticePosition';
import { PracticeRecord } from './PracticeRecord';
import { PracticeTitle } from './PracticeTitle';
import './practicePanel.css';

interface PracticePanelProps {
  /**
   * Needed only by the position, which names the traded coin after its quantity.
   */
  readonly symbol: string;
  /** `slot`: in place of the order panel. `sheet`: in a sheet, whose head has the title. */
  readonly tempat: 'slot' | 'sheet';
  /** Height of the chart beside the panel, in px. */
  readonly tinggi?: number;
}

/** Trades along with a replay, with practice money. Nothing reaches an exchange. */
export function PracticePanel({ symbol, tempat, tinggi = 0 }: PracticePanelProps) {
  const t = useTranslate();
  // Selects a boolean and not the account, so the frame is not rendered again by each new price or
  // trade.
  const isRunning = useStore(practiceStore, ({ account }) => account !== null);
  // Folding only hides the content. The parts stay mounted, so the form keeps its side and its
  // typed text.
  const [isFolded, setIsFolded] = useState(false);
  // Has to stay below the hooks, which React needs in the same order in each render.
  if (!isRunning) return null;
  // React's style type knows no custom properties, so this one is added to it. Without a given
  // height it is 0px.
  const height: CSSProperties & { '--beside': string } = { '--beside': `${tinggi}px` };
  // The tab index of -1 lets code focus the section without making it a tab stop.
  return (
    <section
      ref={keepFocus}
      tabIndex={-1}
      className={classes('practice-panel', tempat === 'slot' && 'slot', isFolded && 'folded')}
      style={height}
      aria-label={t('replayPaper.judul')}
    >
      {tempat === 'slot' && (
        <header className="head">
          <h2>
            <PracticeTitle />
          </h2>
          <div className="end">
            <IconButton
              icon={isFolded ? ChevronRight : ChevronDown}
              label={t(isFolded ? 'replayPaper.tampilkan' : 'replayPaper.sembunyikan')}
              aria-expanded={!isFolded}
              onClick={() => setIsFolded(!isFolded)}
            />
          </div>
        </header>
      )}
      <div className="practice" hidden={isFolded}>
        <Balances />
        <PracticePosition symbol={symbol} />
        <PracticeOrderForm />
        <PracticeRecord />
      </div>
    </section>
  );
}

/**
 * A component of its own because it follows the cursor price. Equity and free margin are worked
 * out from it at each render, while the balance is read from the account as it is.
 */
function Balances() {
  const t = useTranslate();
  const { account, cursorPrice } = useStore(practiceStore);
  // The store's type allows null here, although the panel has already checked.
  if (!account) return null;
  return (
    <div className="balances">
      <Stat label={t('replayPaper.ekuitas')}>
        <Figure text={formatBalanceShort(practiceEquity(account, cursorPrice))} />
      </Stat>
      <Stat label={t('replayPaper.saldo')}>
        <Figure text={formatBalanceShort(account.balance)} />
      </Stat>
      <Stat label={t('replayPaper.marginBebas')}>
        <Figure text={formatBalanceShort(freeMargin(account, cursorPrice))} />
      </Stat>
    </div>
  );
}
