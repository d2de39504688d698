/*
 * Draws a bar with two steps: first the free balance and two side buttons, then the chosen side
 * with its toggles, size and confirm button. The order panel's summary, actions and `send` come
 * through `orderPanelBridgeStore`, and the bar itself remembers only the market for which a side
 * was chosen. Choosing passes the direction on, the summary supplies the size and whether the
 * order is ready, and confirming calls `send`. Another pair or exchange, or a signal on the chart,
 * brings the side buttons back.
 */
import { ArrowDownRight, ArrowUpRight, ChevronUp, X } from 'lucide-react';
import { useState } from 'react';
import { useStore } from 'zustand';
import { otherSideNote } from '#blocks/orders/heldNote';
import { QuickBar } from '#blocks/trade-bar/QuickBar';
import { positionsQuery } from '#core/data/trading/positions';
import { formatBalanceShort } from '#core/format/decimals';
import { pairName } from '#core/format/pairName';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { chartOrderPreviewStore, previewOf } from '#core/stores/chartOrderPreviewStore';
import { orderPanelBridgeStore } from '#core/stores/orderPanelBridgeStore';
import { heldPosition } from '#engines/orders/heldPosition';
import { useTranslate } from '#i18n/useTranslate';
import { type Direction, toDecimalText } from '#records/units';
import { classes } from '#ui/classes';
import { Figure } from '#ui/Figure';
import { Icon } from '#ui/Icon';
import './chartTradeBar.css';

interface ChartTradeBarProps {
  readonly pair: string;
  readonly dir: Direction;
  readonly setDir: (direction: Direction) => void;
  /** Shows the whole order panel. */
  readonly keTrade: () => void;
  /** Opens or closes the panel over the chart. */
  readonly bukaPanel: () => void;
  /** Floats over a chart in fullscreen instead of standing under it. */
  readonly apung?: boolean;
}

/** Orders straight from the chart. The bar controls the order panel, which does the rest. */
export function ChartTradeBar({ pair, dir, setDir, keTrade, bukaPanel, apung = false }: ChartTradeBarProps) {
  const t = useTranslate();
  const panel = useStore(orderPanelBridgeStore);
  /** The pair and exchange for which a side was chosen. With others, perhaps from another tab, the bar starts again. */
  const [chosenFor, setChosenFor] = useState<string | null>(null);
  /** The chart shows a signal's prices, and the order in the panel is a different one. */
  const isSignalShown = useStore(chartOrderPreviewStore, previewOf(pair))?.sumber === 'signal';
  // The result of `send` matters: the confirm button goes back to the two sides only if it is
  // truthy, and otherwise the order stays in view.
  const { summary, actions, send } = panel;
  // For example "BTCUSDT bybit". Until there is a summary the second word is "undefined", so a
  // side chosen that early has to be chosen again once the exchange is known.
  const market = `${pair} ${summary?.exchange}`;
  // A signal only suspends the choice. `chosenFor` is kept, and the order returns when the chart
  // stops showing the signal.
  const isConfirming = chosenFor === market && !isSignalShown;
  // A summary for another pair or the opposite direction is not the order this bar offers. It
  // counts as none, which empties the size and disables the confirm button, so nobody confirms
  // Long while reading the figures of a short.
  const order = summary?.pair === pair && summary.direction === dir ? summary : null;
  const canSend = Boolean(order?.isReady && !order.isSending);
  // Until the positions have loaded the list is empty, and the bar mentions no held ones.
  const positions = useServiceQuery(positionsQuery()).data ?? [];
  const held = order && heldPosition(positions, order);
  const joins =
    held && t('chartTradeBar.joins', { qty: toDecimalText(Number(held.qty)), coin: pairName(held.pair).base });
  const staysOpen = order && otherSideNote(positions, order);
  // A reason stands alone. Otherwise the warning, the position left open and the one joined follow
  // in this order, without the empty ones. If nothing is left the text is empty and no paragraph
  // is drawn.
  const remark = order?.reason ?? [order?.warning, staysOpen, joins].filter(Boolean).join(' ');

  function choose(side: Direction): void {
    // With actions registered, the panel is told and `setDir` is not called from here. Without
    // them the direction is set directly, so that a choice isn't lost.
    if (actions) actions.direction(side);
    else setDir(side);
    setChosenFor(market);
  }
  function back(): void {
    // Resets the panel too, not just the bar's own step.
    actions?.reset();
    setChosenFor(null);
  }

  // Without an action from the panel, a press shows the whole panel instead, so the button is
  // never dead.
  const toggle = (text: string, isOn: boolean, act: (() => void) | undefined) => (
    <button type="button" className={classes('bar-toggle', isOn && 'on')} aria-pressed={isOn} onClick={act ?? keTrade}>
      {text}
    </button>
  );
  // Without an order the toggle reads Market and is off.
  const isLimit = order?.type === 'Limit';
  return (
    <QuickBar
      className={classes('nyata', isConfirming ? 'k-siap' : 'k-awal', apung && 'apung-nyata buttons-below')}
      label={t('chartTradeBar.aria')}
    >
      {isConfirming && remark && (
        <p className="bar-reason" role="status">
          {remark}
        </p>
      )}
      {isConfirming ? (
        <div key="order" className="bar-controls">
          <button type="button" className="bar-toggle" aria-label={t('ui.cancel')} onClick={back}>
            <Icon of={X} />
          </button>
          {toggle(isLimit ? 'Limit' : 'Market', isLimit, actions?.type)}
          {toggle('SL', Boolean(order?.sl), actions?.sl)}
          {toggle('TP', Boolean(order?.tp), actions?.tp)}
          <button
            type="button"
            className={classes('bar-side', dir)}
            disabled={!canSend}
            onClick={() => send?.() && setChosenFor(null)}
          >
            {t('chartTradeBar.konfirmasi')}
            <Icon of={dir === 'long' ? ArrowUpRight : ArrowDownRight} />
            {dir === 'long' ? 'Long' : 'Short'}
            <span className="bar-size">
              {order?.size.map((text) => (
                <span key={text}>{text}</span>
              ))}
            </span>
          </button>
        </div>
      ) : (
        <div key="sides" className="bar-controls">
          <span className="bar-balance">
            <span className="lab">{t('chartTradeBar.free')}</span>
            <Figure text={typeof summary?.balance === 'number' ? `$${formatBalanceShort(summary.balance)}` : '–'} />
          </span>
          <button type="button" className="bar-side long" onClick={() => choose('long')}>
            <Icon of={ArrowUpRight} />
            Long
          </button>
          <button type="button" className="bar-side short" onClick={() => choose('short')}>
            <Icon of={ArrowDownRight} />
            Short
          </button>
        </div>
      )}
      <button type="button" className="bar-toggle open" aria-label={t('chartTradeBar.bukaPanel')} onClick={bukaPanel}>
        <Icon of={ChevronUp} />
      </button>
    </QuickBar>
  );
}
