/*
 * Turns the signal form into a request that can be sent, and shows what would come of it. On each
 * render the form gives an entry, the entry gives a sized order, and form and order together give
 * the signal, whose `request` is null while it cannot be sent. That signal feeds the service's
 * preview, the chart lines, the remarks and the button. A pending signal is sent by the button
 * itself, while a oneshot opens a question first. Parsed text returns as a change to the form, or
 * as a stored draft if it names another pair.
 */
import { useEffect, useEffectEvent, useRef } from 'react';
import { numberOrNull } from '#base/numberOrNull';
import { BotOnPair } from '#blocks/orders/BotOnPair';
import { ReasonNote } from '#blocks/orders/ReasonNote';
import { WaitingRemarks } from '#blocks/orders/WaitingRemarks';
import { RefusalNote } from '#blocks/refusal/RefusalNote';
import { usePlanned } from '#core/data/trading/useTradePreview';
import { areDifferent } from '#core/query/areDifferent';
import type { ChartOrderPreview } from '#core/stores/chartOrderPreviewStore';
import { signalDraftStore } from '#core/stores/signalDraftStore';
import { zoneAutoDetectStore } from '#core/stores/zoneAutoDetectStore';
import type { SignalFields } from '#engines/orders/parseSignalText';
import { plannedEntry } from '#engines/orders/plannedEntry';
import { entryOfSignal, plannedSignal } from '#engines/orders/plannedSignal';
import { NO_PRICES } from '#engines/orders/SignalForm';
import { signalLevels } from '#engines/orders/signalLevels';
import { withParsedSignal } from '#engines/orders/withParsedSignal';
import { useTranslate } from '#i18n/useTranslate';
import type { ManualSignalRequest } from '#records/signals';
import type { PanelModeProps } from '#trade/order-panel/PanelMode';
import { EntryRisks } from '#trade/order-panel/sizing/EntryRisks';
import { sizeTexts } from '#trade/order-panel/sizing/sizeTexts';
import { useChartLines } from '#trade/order-panel/useChartLines';
import { useOrderQuestion } from '#trade/order-panel/useOrderQuestion';
import { Button } from '#ui/Button';
import { classes } from '#ui/classes';
import { Note } from '#ui/Note';
import { PendingOptions } from './PendingOptions';
import { RangeHint } from './RangeHint';
import { ReplacedSignal } from './ReplacedSignal';
import { SignalConfirmModal } from './SignalConfirmModal';
import { SignalKindRow } from './SignalKindRow';
import { SignalPaste } from './SignalPaste';
import { SignalPreviewReadout } from './SignalPreviewReadout';
import { SignalPrices } from './SignalPrices';
import { SignalRrBlock } from './SignalRrBlock';
import { useSendSignal } from './useSendSignal';
import { useSignalForm } from './useSignalForm';
import { useSignalPreview } from './useSignalPreview';
import './signalMode.css';

/**
 * Two requests count as the same signal if mode, direction and prices agree. Other fields, such as
 * `wick_filter` or `split_entries`, may change without making it a new one. Null and undefined
 * pass through.
 */
const pricesOf = (signal: ManualSignalRequest | null | undefined) =>
  signal && [signal.mode, signal.direction, signal.entry, signal.sl, signal.tps];

/** Orders a trade that somebody else has described: pasted or typed, at once or when its price comes. */
export function SignalMode(props: PanelModeProps) {
  const { pair, dir, setDir, desk, isShown, setMode } = props;
  const t = useTranslate();
  const { terms, livePrice } = desk;
  const { form, change } = useSignalForm(dir, setDir, livePrice);
  const sending = useSendSignal({ ...terms, price: livePrice });
  // The entry is worked out before the signal, because the order is sized from it and
  // plannedSignal needs that order. While the panel is hidden the entry is null, so the order is
  // planned without one.
  const entry = isShown ? entryOfSignal(form, signalLevels(form, livePrice)) : null;
  const order = usePlanned({ pair: pair.sym, exchange: terms.exchange }, (preview) =>
    plannedEntry(pair.sym, entry, terms, preview),
  );
  const signal = plannedSignal(form, pair.sym, order, terms, livePrice);
  // A null question stands for a hidden panel. The preview is undefined again as soon as the
  // question differs from the settled one, so the band of an earlier price is not shown beside a
  // new one.
  const preview = useSignalPreview(isShown ? signal.question : null);
  // A split signal is traded at the two ends of its range, so a single band would be misleading
  // and is left out.
  const band =
    preview?.band && !signal.isSplit
      ? { low: Number(preview.band.zone_low), high: Number(preview.band.zone_high) }
      : null;
  // The last argument is true while a signal is being sent and for as long as the text about an
  // accepted one is shown.
  const question = useOrderQuestion(desk, order.leverage, sending.isSending || sending.result !== null);

  // A signal that can no longer be sent closes its question for good, even if the market comes back.
  const isVoid = question.isOpen && signal.request === null;
  // As an effect event this calls `ask` of the latest render, so the effect can depend on `isVoid`
  // alone and does not run again for every new question object.
  const withdraw = useEffectEvent(() => question.ask(false));
  useEffect(() => {
    // Closing the question makes `isVoid` false again, so a question opened later can be withdrawn
    // in the same way.
    if (isVoid) withdraw();
  }, [isVoid]);

  const isPending = form.signalKind === 'pending';
  // Compares what the form says now with what the service last accepted. After a signal with its
  // stop at 95 was sent, this is true until, say, the stop becomes 94. Then the form holds a new
  // signal, and ReplacedSignal can appear if it is pending.
  const isSent = sending.sent !== undefined && !areDifferent(pricesOf(signal.request), pricesOf(sending.sent));
  // Nothing is drawn until there is an entry or a stop. A zone takes the place of the entry line,
  // and a oneshot gets no entry line at all. Without a draft order `liq` is null, even if a
  // preview is there.
  const lines: ChartOrderPreview | null =
    // A signal that was traded at once is drawn as a position instead.
    (isSent && !isPending) || (signal.entry === null && signal.stop === null)
      ? null
      : {
          pair: pair.sym,
          dir,
          sumber: 'signal',
          entry: signal.zone || !isPending ? null : signal.entry,
          entryZone: signal.zone,
          sl: signal.stop,
          tps: signal.targets,
          liq: order.draft && numberOrNull(order.preview?.estimated_liq_price),
        };
  useChartLines(lines, isShown);

  // With `tabIndex` -1 the panel can take focus from code without becoming a stop for the Tab key.
  const root = useRef<HTMLDivElement>(null);
  // Takes over a signal that the panel of another pair has parsed and left in the store.
  const takeDraft = useEffectEvent(() => {
    const drafts = signalDraftStore.getState();
    // A draft for some other pair stays in the store, for the panel of that pair.
    if (drafts.draft?.pair !== pair.sym) return;
    const { pair: _, ...draft } = drafts.draft;
    // Cleared before it is applied, so that a draft is taken once and a later mount does not
    // overwrite what the user has typed since.
    drafts.clear();
    change(draft);
    // This component can be mounted while another mode is shown, so the panel has to be switched
    // to the signal.
    setMode('signal');
    // The pressed button has gone with the last pair's panel.
    requestAnimationFrame(() => root.current?.focus({ preventScroll: true }));
  });
  // Runs on mount only: a panel that is already there does not notice a draft saved later. The
  // handover therefore relies on a fresh mount for the new pair.
  useEffect(() => takeDraft(), []);

  function applyParsedSignal(parsed: SignalFields): void {
    // A refusal belongs to the signal sent before, and would be misread as one of the text just
    // parsed.
    sending.forgetFailure();
    // A text that names no pair is taken to mean the pair on the screen.
    if (!parsed.pair || parsed.pair === pair.sym) {
      change(withParsedSignal(form, parsed));
      return;
    }
    // The panel of the signal's own pair takes over the form: prices must never appear beside another pair.
    signalDraftStore.getState().save({ ...withParsedSignal({ ...form, ...NO_PRICES }, parsed), pair: parsed.pair });
    // The draft must be saved before the pair is switched, because the new panel looks for it
    // once, when it mounts. In the other order it could find nothing.
    zoneAutoDetectStore.getState().setPairTarget({ symbol: parsed.pair, exchange: desk.exchange });
  }

  const side = dir === 'long' ? 'Long' : 'Short';
  const [size, atRisk] = sizeTexts(pair.base, order);
  const reason = signal.refusal && t(signal.refusal.key, signal.refusal.values);
  const { request } = signal;

  function sendingLabel(): string {
    if (sending.isSending) return t(isPending ? 'orderPanel.submitSaving' : 'orderPanel.submitExecuting');
    return t(isPending ? 'orderPanel.submitPending' : 'orderPanel.submitMarket', { dir: side });
  }
  // A click on a pending signal sends it at once, guarded by `request`. The modal for a oneshot
  // gets the same `sending`, so the result or refusal appears below the button either way. The
  // button's detail drops empty parts, so no lone separator is left when the size is unknown.
  return (
    <div ref={root} tabIndex={-1} className="signal-mode">
      <SignalPaste
        isShown={isShown}
        form={form}
        change={change}
        applyParsedSignal={applyParsedSignal}
        onClear={sending.forgetFailure}
      />
      <SignalPrices form={form} change={change} signal={signal} livePrice={livePrice} />
      <SignalKindRow signalKind={form.signalKind} signalTF={form.signalTF} change={change} />
      {isPending && (
        <PendingOptions
          signalBand={form.signalBand}
          signalWick={form.signalWick}
          signalExpire={form.signalExpire}
          sigRangeMode={form.sigRangeMode}
          sigTolerance={form.sigTolerance}
          isRange={signal.range !== null}
          change={change}
        />
      )}
      <RangeHint form={form} signal={signal} />
      <SignalRrBlock base={pair.base} choice={desk.risk} order={order} signal={signal} />
      <SignalPreviewReadout signal={signal} livePrice={livePrice} band={band} error={preview?.error} />
      {isPending ? (
        <WaitingRemarks
          reason={signal.refusal}
          order={order}
          pair={pair.sym}
          exchange={terms.exchange}
          direction={dir}
          opensIn={signal.request?.wick_filter ? null : band}
          known={livePrice}
        />
      ) : (
        <ReasonNote reason={signal.refusal} />
      )}
      {!isPending && request && <BotOnPair pair={pair.sym} exchange={terms.exchange} />}
      {isPending && request && !isSent && <ReplacedSignal pair={pair.sym} />}
      <div className={classes('execute', !isPending && 'asks')}>
        <Button
          look={dir === 'long' ? 'buy' : 'sell'}
          size="xl"
          busy={sending.isSending || desk.risk.isSaving}
          disabled={!request}
          title={reason ?? undefined}
          detail={[size, isPending ? `scan ${form.signalTF}` : atRisk].filter(Boolean).join(' · ')}
          onClick={() => (isPending ? request && sending.submitSignal(request) : question.ask(true))}
        >
          {sendingLabel()}
        </Button>
      </div>
      {sending.result ? (
        <Note tone="ok">{sending.result}</Note>
      ) : (
        !sending.isSending && <RefusalNote error={sending.failure} exchange={desk.exchange} />
      )}
      <EntryRisks order={order} balance={terms.balance} />
      {!isPending && (
        <SignalConfirmModal
          question={question}
          pair={pair}
          exchange={desk.exchange}
          livePrice={livePrice}
          signal={signal}
          order={order}
          sending={sending}
        />
      )}
    </div>
  );
}
