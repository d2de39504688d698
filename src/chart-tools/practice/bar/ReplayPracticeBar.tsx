/*
 * Draws a compact bar for trading with practice money while a chart is replayed. The stores hold
 * the account, the draft order and the replay's cursor; the bar itself keeps just the chosen side,
 * a refusal message and whether the full panel is open. An open position, waiting orders and the
 * chosen side are reduced to one state, and that state decides which buttons appear. Choosing a
 * side leads to a confirm step, which places the order, and a success clears the side again. The
 * full panel opens in a sheet from the same bar.
 */
import { ArrowDownRight, ArrowUpRight, ChevronDown, ChevronUp, GripVertical, X } from 'lucide-react';
import { useState } from 'react';
import { useStore } from 'zustand';
import { QuickBar } from '#blocks/trade-bar/QuickBar';
import { PracticePanel } from '#chart-tools/practice/panel/PracticePanel';
import { PracticeTitle } from '#chart-tools/practice/panel/PracticeTitle';
import { formatPracticeResult } from '#chart-tools/practice/panel/practiceFigures';
import { practiceLineToggles } from '#chart-tools/practice/panel/practiceLineToggles';
import {
  cancelPracticeOrders,
  placePracticeOrder,
  practiceDraftText,
  practiceOrder,
} from '#chart-tools/practice/practiceOrder';
import { useRefusal } from '#chart-tools/practice/useRefusal';
import { useSinglePress } from '#chart-tools/practice/useSinglePress';
import { formatBalanceShort } from '#core/format/decimals';
import { practiceStore } from '#core/stores/practiceStore';
import { replayStore } from '#core/stores/replayStore';
import type { PracticeAccount } from '#engines/practice/practiceAccount';
import { positionPnl, practiceEquity } from '#engines/practice/practiceMargin';
import { useTranslate } from '#i18n/useTranslate';
import type { Direction } from '#records/units';
import { classes } from '#ui/classes';
import { Icon } from '#ui/Icon';
import { Sheet } from '#ui/overlays/Sheet';
import { practiceBarState } from './practiceBarState';
import { useFloating } from './useFloating';
import './replayPracticeBar.css';

interface ReplayPracticeBarProps {
  /**
   * Only handed on to the panel in the sheet; the bar itself doesn't show it.
   */
  readonly symbol: string;
  /** Lets the bar float over the chart, where the user can drag it. */
  readonly isFloating?: boolean;
}

/**
 * Reads the cursor when it is called, so that a close is booked on the bar that is current at the
 * press, not at the last render.
 */
const barNow = () => replayStore.getState().cursor;

/** Practice trading on the replayed chart, in a few taps. */
export function ReplayPracticeBar(props: ReplayPracticeBarProps) {
  // A price of 0 counts as having no account, because equity and result are calculated from it.
  // The check stands in this wrapper so that `Bar` gets an account that is never null, and its
  // local state, such as a chosen side, is dropped once the account goes.
  const account = useStore(practiceStore, ({ account, cursorPrice }) => (cursorPrice > 0 ? account : null));
  return account && <Bar {...props} account={account} />;
}

function Bar({ symbol, isFloating = false, account }: ReplayPracticeBarProps & { readonly account: PracticeAccount }) {
  const t = useTranslate();
  // Takes the whole store, because the line toggles below are worked out from all of it. The bar
  // is therefore rendered with each change of the store, also with each new cursor price.
  const practice = useStore(practiceStore);
  const { cursorPrice, tipeOrder, setDraft, setOrderSettings } = practice;
  // Null until the user picks a side, which is what separates 'start' from 'ready'.
  const [side, setSide] = useState<Direction | null>(null);
  const [message, setMessage] = useRefusal(side);
  const [isPanelOpen, setIsPanelOpen] = useState(false);
  const floating = useFloating(isFloating);
  const { priceOf, pos, pending } = practiceLineToggles(practice);
  // With a position and a waiting order together the state is 'position', so the close buttons
  // show and the cancel button doesn't. A chosen side counts only when there is neither.
  const state = practiceBarState(pos !== null, pending.length > 0, side !== null);

  // Leaves the side and the draft as they are if the order is refused, so that the user can
  // correct a line and confirm again.
  function placeOrder(): void {
    if (!side) return;
    // Taken from the store at the press, since the lines may have changed after the function was
    // made.
    const { draftEntry, draftSl, modeQty } = practiceStore.getState();
    // A limit order needs its price. With the type 'limit' and no entry line, the order goes out
    // as a market order.
    const type = tipeOrder === 'limit' && draftEntry !== null ? 'limit' : 'market';
    // The negated comparison also stops NaN, which a check for `qty <= 0` would let through.
    // Sizing by risk needs the distance to a stop, so a missing stop gets its own message instead
    // of the general one.
    if (!(practiceOrder(type).qty > 0)) {
      setMessage(t(modeQty === 'risiko' && draftSl === null ? 'replayPaper.butuhSl' : 'replayPaper.gagal'));
      return;
    }
    const refusal = placePracticeOrder(side, type);
    // Also set when it is null, which takes away the message of an earlier attempt.
    setMessage(refusal);
    if (refusal !== null) return;
    // Reached only after the order was accepted. Without this the bar could return to the confirm
    // step with the old side once the order or position is gone.
    setSide(null);
    setOrderSettings({ tipeOrder: 'market' });
  }
  const confirm = useSinglePress(placeOrder, () => practiceDraftText(side));
  // 0.5 is the share of the position to close, which the button shows as 50%.
  const closeHalf = useSinglePress(() => practice.closePart(barNow(), 0.5, cursorPrice));
  const closeAll = useSinglePress(() => practice.close(barNow(), cursorPrice));

  /** Removes the lines together with the unfinished order. */
  function cancelSide(): void {
    setSide(null);
    // The type has to go back together with the entry price, or a limit order without a price
    // would be left for the next side.
    setOrderSettings({ tipeOrder: 'market' });
    setDraft({ entry: null, sl: null, tp: null });
  }
  function toggle(line: 'limit' | 'sl' | 'tp'): void {
    // With a waiting order or a position there may be no chosen side. The null is then turned into
    // undefined, which is the same as leaving the argument out.
    const refusal = practiceLineToggles().toggle(line, side ?? undefined);
    if (refusal !== null) setMessage(refusal);
  }

  const isLimit = tipeOrder === 'limit';
  // The first is the button's text, the second is named in its label as what a press changes to.
  // While a limit is set, the button reads limit and its label offers market.
  const [type, otherType] = isLimit ? ['limit', 'market'] : ['market', 'limit'];
  // Stays null without a position, and the bar then shows the word for equity in its place. A
  // result of 0 is not null, so it is shown, in the colour of a gain.
  const result = pos && positionPnl(pos.side, pos.entry, cursorPrice, pos.qty);
  // Shared by the three states after 'start'. A button is pressed while its line has a price, and
  // the next press goes through the same toggle to remove it.
  const exits = (['sl', 'tp'] as const).map((line) => (
    <button
      key={line}
      type="button"
      className={classes('bar-toggle', priceOf(line) !== null && 'on')}
      aria-pressed={priceOf(line) !== null}
      onClick={() => toggle(line)}
    >
      {line.toUpperCase()}
    </button>
  ));
  // The controls have the state as their key, so React builds them anew when the state changes,
  // and no button turns into another one under the user's finger. The drag handle is drawn only
  // for a floating bar.
  return (
    <QuickBar
      className={classes('practice-bar', isFloating && 'apung')}
      label={t('replayPaper.barLatihan')}
      style={floating.style}
    >
      {isFloating && (
        <span className="handle" aria-hidden="true" {...floating.handle}>
          <span className="vh">⠿</span>
          <Icon of={GripVertical} />
        </span>
      )}
      <span className="flag">{t('replayPaper.latihan')}</span>
      <div key={state} className="bar-controls">
        {state === 'ready' ? (
          <button type="button" className="bar-toggle" aria-label={t('replayPaper.batalArah')} onClick={cancelSide}>
            <Icon of={X} />
          </button>
        ) : (
          <span className="bar-balance">
            {result === null ? (
              <span className="lab">{t('replayPaper.ekuitas')}</span>
            ) : (
              <b className={result < 0 ? 'n dn' : 'n up'}>{formatPracticeResult(result)}</b>
            )}
            <span className="n">{formatBalanceShort(practiceEquity(account, cursorPrice))}</span>
          </span>
        )}
        {state === 'start' && (
          <>
            <button type="button" className="bar-side long" onClick={() => setSide('long')}>
              <Icon of={ArrowUpRight} />
              {t('replayPaper.long')}
            </button>
            <button type="button" className="bar-side short" onClick={() => setSide('short')}>
              <Icon of={ArrowDownRight} />
              {t('replayPaper.short')}
            </button>
          </>
        )}
        {state === 'ready' && (
          <button
            type="button"
            className={classes('bar-toggle', isLimit && 'on')}
            aria-label={t('replayPaper.gantiTipe', { tipe: t(`replayPaper.${otherType}`) })}
            onClick={() => toggle('limit')}
          >
            {t(`replayPaper.${type}`)}
            <Icon of={ChevronDown} size="s" />
          </button>
        )}
        {state !== 'start' && exits}
        {state === 'ready' && (
          <button type="button" className={classes('bar-side', side)} onClick={confirm}>
            {t('replayPaper.konfirmasi')}
          </button>
        )}
        {state === 'pending' && (
          <button type="button" className="bar-toggle wn" onClick={() => cancelPracticeOrders(pending)}>
            {t('replayPaper.batalOrder')}
          </button>
        )}
        {state === 'position' && (
          <>
            <button type="button" className="bar-toggle close" onClick={closeHalf}>
              50%
            </button>
            <button type="button" className="bar-toggle close" onClick={closeAll}>
              {t('replayPaper.tutupSemua')}
            </button>
          </>
        )}
      </div>
      <button
        type="button"
        className="bar-toggle open"
        aria-label={t('replayPaper.bukaPanel')}
        onClick={() => setIsPanelOpen(true)}
      >
        <Icon of={ChevronUp} />
      </button>
      {message && (
        <p role="alert" className="refusal">
          {message}
        </p>
      )}
      <Sheet
        className="practice-sheet"
        open={isPanelOpen}
        onClose={() => setIsPanelOpen(false)}
        title={<PracticeTitle />}
        closeLabel={t('replayPaper.tutupPanel')}
      >
        <PracticePanel symbol={symbol} tempat="sheet" />
      </Sheet>
    </QuickBar>
  );
}
