/*
 * Joins one trade form, one sender and the parent's direction, and hands them to the modes, of
 * which one is visible. The form is changed from three sides: by the mode bodies, which get `desk`
 * as a prop, by the actions of the panel bridge, and by a draft that comes from a drawing. In
 * return the bridge gets a summary that is built from the planned order in each render. An order
 * sent through the bridge passes the checks in `send`, goes to `placing`, and is then ended on the
 * desk.
 */
import { ArrowDownRight, ArrowUpRight, Hash, Sun, Zap } from 'lucide-react';
import { Fragment, memo, useEffect, useEffectEvent, useRef, useState } from 'react';
import { useStore } from 'zustand';
import { isPositive } from '#base/isPositive';
import { numberOrNull } from '#base/numberOrNull';
import { roundDecimal } from '#base/roundDecimal';
import { useBotOnPair } from '#blocks/orders/useBotOnPair';
import { ORDER_MODES } from '#core/choices/orderModes';
import { tickerQuery } from '#core/data/market';
import { queryClient } from '#core/query/queryClient';
import { drawingOrderDraftStore } from '#core/stores/drawingOrderDraftStore';
import type { OrderPanelSummary } from '#core/stores/orderPanelBridgeStore';
import { toast } from '#core/stores/toastStore';
import { zonaStepDraftStore } from '#core/stores/zonaStepDraftStore';
import { entryPriceDecimals } from '#engines/orders/entryPriceDecimals';
import { useTranslate } from '#i18n/useTranslate';
import { type Direction, toDecimalText } from '#records/units';
import { isFilledAtOnce } from '#trade/LimitStanding';
import { Icon } from '#ui/Icon';
import { Segmented } from '#ui/Segmented';
import { SteadyText } from '#ui/SteadyText';
import { WhenIdle } from '#ui/WhenIdle';
import type { PanelModeId } from './PanelMode';
import type { OrderPanelProps } from './PanelProps';
import { PANEL_MODES } from './panelModes';
import { sizeTexts } from './sizing/sizeTexts';
import { newClientOrderId } from './trade/newClientOrderId';
import { usePlaceOrder } from './trade/usePlaceOrder';
import { useTradeDesk } from './trade/useTradeDesk';
import { usePanelBridge } from './usePanelBridge';
import './orderPanel.css';

/**
 * Keyed by the icon names in `ORDER_MODES`. A mode with another icon name needs an entry here.
 */
const ICONS = { lightning: Zap, rays: Sun, grid: Hash };

/** Hidden modes render only when their own state changes, not for each key that is pressed in another mode. */
const MODES = PANEL_MODES.map(({ id, Body }) => ({
  id,
  Body: memo(Body, (before, after) => !before.isShown && !after.isShown),
  Place: id === 'trade' ? Fragment : WhenIdle,
}));

/** Panel for making orders. Its trade mode stays mounted while the panel is hidden, because the chart controls it. */
export function OrderPanel(props: OrderPanelProps) {
  const { pair, dir, setDir } = props;
  const t = useTranslate();
  const panel = useRef<HTMLElement>(null);
  const desk = useTradeDesk(props);
  const { change, order, form, exchange, terms } = desk;
  // Ends the order by the direction that the callback is given, not by `dir`, which the user may
  // have changed by then.
  const placing = usePlaceOrder(({ direction }) => desk.endOrder(direction));
  const [mode, setMode] = useState<PanelModeId>('trade');
  // The short delay lets React render what the same handler has changed, so the panel is scrolled
  // to in its new layout.
  const bringIntoView = () =>
    setTimeout(() => panel.current?.scrollIntoView({ behavior: 'smooth', block: 'start' }), 50);
  /** For modes that lead to another one: the pressed button is gone and the focus with it, so the new tab gets it. */
  const leadTo = (next: PanelModeId) => {
    setMode(next);
    // Waits for a frame, so that the new mode is rendered and the selected tab is the new one. If
    // the focus is on anything but the body, something else has it already and it stays there.
    requestAnimationFrame(() => {
      if (document.activeElement !== document.body) return;
      panel.current?.querySelector<HTMLElement>('.modes [aria-selected="true"]')?.focus({ preventScroll: true });
    });
  };
  // For changes that come from outside the trade mode: its form is shown, so the user sees what
  // was changed. A dragged price and `reset` call plain `change` instead and leave the visible
  // mode as it is.
  const changeTrade: typeof change = (to) => {
    setMode('trade');
    change(to);
  };

  const botOnPair = useBotOnPair(pair.sym, terms.exchange);
  const asText = (price: number | null) => (price === null ? null : toDecimalText(price, order.decimals));
  // A limit that follows the market is its rounded price.
  const market = roundDecimal(desk.livePrice, order.decimals);
  const isPassed = form.type === 'limit' && isFilledAtOnce(dir, order.entry, market);
  // `limitPrice` is null for a market order, and also for a limit order whose form holds no
  // positive price, even if `order.entry` has one. `warning` joins the texts that apply with
  // spaces and is an empty string if none does.
  const summary: OrderPanelSummary = {
    pair: pair.sym,
    exchange,
    direction: dir,
    balance: terms.balance,
    type: form.type === 'limit' ? 'Limit' : 'Market',
    qty: order.qty,
    size: sizeTexts(pair.base, order),
    lev: order.leverage,
    sl: asText(order.stop),
    tp: asText(order.target),
    limitPrice: form.type === 'limit' && isPositive(form.limitPrice) ? toDecimalText(form.limitPrice) : null,
    isReady: order.request !== null,
    reason: order.refusal && t(order.refusal.key, order.refusal.values),
    warning: [
      isPassed && t('orderPanel.limitPassed'),
      order.isStopBehindLiquidation && t('orderPanel.estLiqFirstTitle'),
      botOnPair,
    ]
      .filter(Boolean)
      .join(' '),
    isSending: placing.isChecking || placing.isSending,
  };

  function chooseDirection(direction: Direction): void {
    // A saved zone would set its own direction again when the panel is next opened.
    zonaStepDraftStore.getState().clear();
    setDir(direction);
  }

  usePanelBridge({
    summary,
    // The checks stop at the first that holds, so the price is only looked at for an order that is
    // complete and needn't wait. False means that nothing was sent. True means that sending has
    // begun, not that the exchange has taken the order.
    send() {
      if (!order.request || placing.mustWait(order.request) || desk.hasPriceRun()) return false;
      placing.place(order.request, newClientOrderId());
      // The order bar closes, also if the order fails, so the chart must not go on showing the draft.
      desk.endOrder(order.request.direction);
      // Reached without waiting for the result, which shows later in `isSending` of the summary.
      return true;
    },
    actions: {
      direction(direction) {
        // Begins a new order. It may have the prices of the one that was sent, so the chart shows them again.
        setMode('trade');
        desk.beginOrder();
        chooseDirection(direction);
        // The order bar sends without a question, which would begin with the current price.
        queryClient.invalidateQueries({ queryKey: tickerQuery(pair.sym, exchange).queryKey });
      },
      type: () => changeTrade({ type: form.type === 'market' ? 'limit' : 'market' }),
      // Switches between an automatic stop and none: a fixed stop with a null price is how the
      // form says that there is none. Whether one exists now is read from the planned order, not
      // from the form. The target below works alike.
      sl: () => changeTrade({ stop: order.stop === null ? { isAuto: true } : { isAuto: false, price: null } }),
      tp: () => changeTrade({ target: order.target === null ? { isAuto: true } : { isAuto: false, price: null } }),
      reset: () =>
        change({
          type: 'market',
          limitPrice: undefined,
          stop: { isAuto: false, price: null },
          target: { isAuto: false, price: null },
        }),
    },
    // Answers whether the dragged price was taken. NaN, infinite, zero and negative prices are
    // refused, and so is an entry while the order is a market order, which has no limit price to
    // move. A dragged stop or target becomes a fixed one, so `isAuto` is turned off with it.
    setPrice(kind, dragged) {
      if (!(Number.isFinite(dragged) && dragged > 0)) return false;
      // With 2 decimals, a line dropped at 101.237 gives 101.24.
      const price = roundDecimal(dragged, order.decimals);
      if (kind === 'entry' && form.type === 'market') return false;
      if (kind === 'entry') change({ limitPrice: price });
      else change(kind === 'sl' ? { stop: { isAuto: false, price } } : { target: { isAuto: false, price } });
      return true;
    },
  });

  const drawn = useStore(drawingOrderDraftStore, ({ draft }) => draft);
  // An effect event, so that the effect below can depend on the draft alone and still use the
  // current pair, texts and form.
  const takeDrawing = useEffectEvent(() => {
    const draft = drawingOrderDraftStore.getState().consume();
    if (!draft) return;
    // The comparison ignores case, so `btcusdt` matches `BTCUSDT`. A draft for another pair
    // changes nothing in the form.
    if (draft.pair.toUpperCase() !== pair.sym.toUpperCase()) {
      toast.error(t('orderPanel.toastDrawingPairMismatch', { drawing: draft.pair, chart: pair.sym }));
      return;
    }
    // Sets the decimals of all three prices, so the stop and target are rounded like the entry.
    // Without an entry, 0 is used to find them. A price that is null stays null.
    const entry = numberOrNull(draft.limitPrice);
    // Drawn prices have more decimals than an exchange takes.
    const orderly = (price: number | null) => price && roundDecimal(price, entryPriceDecimals(entry ?? 0));
    changeTrade({
      type: draft.type,
      limitPrice: orderly(entry),
      stop: { isAuto: false, price: orderly(numberOrNull(draft.slPrice)) },
      target: { isAuto: false, price: orderly(numberOrNull(draft.tpPrice)) },
    });
    setDir(draft.direction);
    bringIntoView();
    toast.success(t('orderPanel.toastDrawingPrefilled'));
  });
  // Also runs when the panel mounts, so a draft that was stored before then is taken too. The
  // condition skips the runs in which the store holds none.
  useEffect(() => {
    if (drawn) takeDrawing();
  }, [drawn]);

  // The direction buttons stand outside the modes, because all of them share `dir`. Tabs keep the
  // order of `ORDER_MODES` and are limited to the modes in `PANEL_MODES`. They call `setMode`
  // directly, as a pressed tab stays in place, while the bodies get `leadTo`, which looks after
  // the focus.
  return (
    <section ref={panel} id="order-panel" className="order-panel" aria-label={t('orderPanel.panelAria')}>
      {PANEL_MODES.length > 1 && (
        <div className="tabs modes">
          <div role="tablist" aria-label={t('orderPanel.modesAria')}>
            {ORDER_MODES.filter(({ id }) => PANEL_MODES.some((built) => built.id === id)).map((one) => (
              <button
                key={one.id}
                type="button"
                role="tab"
                className="tab"
                aria-selected={one.id === mode}
                title={t(one.hintKey)}
                onClick={() => setMode(one.id)}
              >
                <Icon of={ICONS[one.icon]} size="s" />
                <SteadyText>{one.label}</SteadyText>
              </button>
            ))}
          </div>
        </div>
      )}
      <div className="direction">
        <Segmented
          look="direction"
          label={t('orderPanel.directionAria')}
          segments={[
            { value: 'long', label: t('orderPanel.dirLong'), icon: ArrowUpRight, tone: 'bull' },
            { value: 'short', label: t('orderPanel.dirShort'), icon: ArrowDownRight, tone: 'bear' },
          ]}
          value={dir}
          onChange={chooseDirection}
        />
      </div>
      {MODES.map(({ id, Body, Place }) => (
        <div key={id} hidden={id !== mode}>
          <Place>
            <Body
              {...props}
              isShown={id === mode}
              desk={desk}
              placing={placing}
              setMode={leadTo}
              bringIntoView={bringIntoView}
            />
          </Place>
        </div>
      ))}
    </section>
  );
}
