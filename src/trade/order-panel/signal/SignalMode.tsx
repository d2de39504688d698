import { useEffect, useEffectEvent, useRef } from 'react';
import { numberOrNull } from '#base/numberOrNull';
import { RefusalNote } from '#blocks/refusal/RefusalNote';
import { areDifferent } from '#core/query/areDifferent';
import type { ChartOrderPreview } from '#core/stores/chartOrderPreviewStore';
import { signalDraftStore } from '#core/stores/signalDraftStore';
import { toast } from '#core/stores/toastStore';
import { zoneAutoDetectStore } from '#core/stores/zoneAutoDetectStore';
import type { SignalFields } from '#engines/orders/parseSignalText';
import { plannedSignal } from '#engines/orders/plannedSignal';
import { signalLevels } from '#engines/orders/signalLevels';
import type { WaitingEntry } from '#engines/orders/sizedEntry';
import { withParsedSignal } from '#engines/orders/withParsedSignal';
import { useTranslate } from '#i18n/useTranslate';
import type { ManualSignalRequest } from '#records/signals';
import type { PanelModeProps } from '#trade/order-panel/PanelMode';
import { EntryRisks } from '#trade/order-panel/sizing/EntryRisks';
import { sizeTexts } from '#trade/order-panel/sizing/sizeTexts';
import { useSizedEntry } from '#trade/order-panel/sizing/useSizedEntry';
import { useChartLines } from '#trade/order-panel/useChartLines';
import { useOrderQuestion } from '#trade/order-panel/useOrderQuestion';
import { Button } from '#ui/Button';
import { Note } from '#ui/Note';
import { PendingOptions } from './PendingOptions';
import { RangeHint } from './RangeHint';
import { SignalConfirmModal } from './SignalConfirmModal';
import { SignalKindRow } from './SignalKindRow';
import { SignalPaste } from './SignalPaste';
import { SignalPreviewReadout } from './SignalPreviewReadout';
import { SignalPrices } from './SignalPrices';
import { SignalRrBlock } from './SignalRrBlock';
import { useSendSignal } from './useSendSignal';
import { useSignalForm } from './useSignalForm';
import './signalMode.css';

const pricesOf = (signal: ManualSignalRequest | null | undefined) =>
  signal && [signal.mode, signal.direction, signal.entry, signal.sl, signal.tps];

/** Orders a trade that somebody else has described: pasted or typed, at once or when its price comes. */
export function SignalMode(props: PanelModeProps) {
  const { pair, dir, setDir, desk, isShown, setMode } = props;
  const t = useTranslate();
  const { form, change } = useSignalForm(dir, setDir);
  const sending = useSendSignal();
  const question = useOrderQuestion(desk, sending.isSending || sending.result !== null);

  const { start, starts, stop } = signalLevels(form, desk.livePrice);
  const waiting: WaitingEntry | null =
    isShown && start !== null && starts !== null && stop !== null && start !== stop
      ? { pair: pair.sym, direction: dir, entry: start, stop, farthest: starts[dir === 'long' ? 1 : 0] }
      : null;
  const sizing = useSizedEntry(desk, waiting);
  const signal = plannedSignal(form, pair.sym, sizing, desk.livePrice);

  // A signal that can no longer be sent closes its question for good, even if the market comes back.
  const isVoid = question.isOpen && signal.request === null;
  // The service would size it with the new risk of another device, while the question shows the last one.
  const isResized = question.isOpen && !sending.isSending && desk.risk.risk !== desk.form.size.risk;
  const withdraw = useEffectEvent(() => {
    question.ask(false);
    if (isResized) toast.warning(t('orderPanel.riskChanged'));
  });
  useEffect(() => {
    if (isVoid || isResized) withdraw();
  }, [isVoid, isResized]);

  const isPending = form.signalKind === 'pending';
  // A sent signal is shown as a position or as a waiting order instead.
  const isSent = sending.sent !== undefined && !areDifferent(pricesOf(signal.request), pricesOf(sending.sent));
  const lines: ChartOrderPreview | null =
    isSent || (signal.entry === null && stop === null)
      ? null
      : {
          pair: pair.sym,
          dir,
          sumber: 'signal',
          entry: signal.zone || !isPending ? null : signal.entry,
          entryZone: signal.zone,
          sl: stop,
          tps: signal.targets,
          liq: numberOrNull(sizing.preview?.estimated_liq_price),
        };
  useChartLines(lines, isShown);

  const root = useRef<HTMLDivElement>(null);
  const takeDraft = useEffectEvent(() => {
    const drafts = signalDraftStore.getState();
    if (drafts.draft?.pair !== pair.sym) return;
    const { pair: _, ...draft } = drafts.draft;
    drafts.clear();
    change(draft);
    setMode('signal');
    // The pressed button has gone with the last pair's panel.
    requestAnimationFrame(() => root.current?.focus({ preventScroll: true }));
  });
  useEffect(() => takeDraft(), []);

  function applyParsedSignal(parsed: SignalFields): void {
    sending.forgetFailure();
    const next = withParsedSignal(form, parsed);
    if (!parsed.pair || parsed.pair === pair.sym) {
      change(next);
      return;
    }
    // The panel of the signal's own pair takes over the form: its prices must never appear beside this pair.
    signalDraftStore.getState().save({ ...next, pair: parsed.pair });
    zoneAutoDetectStore.getState().setPairTarget({ symbol: parsed.pair, exchange: desk.exchange });
  }

  const side = dir === 'long' ? 'Long' : 'Short';
  const [size, atRisk] = sizeTexts(pair.base, sizing.qty, sizing.riskUsd);
  const reason = signal.refusal && t(signal.refusal.key, signal.refusal.values);
  const { request } = signal;

  function sendingLabel(): string {
    if (sending.isSending) return t(isPending ? 'orderPanel.submitSaving' : 'orderPanel.submitExecuting');
    return t(isPending ? 'orderPanel.submitPending' : 'orderPanel.submitMarket', { dir: side });
  }
  return (
    <div ref={root} tabIndex={-1} className="signal-mode">
      <SignalPaste
        isShown={isShown}
        form={form}
        change={change}
        applyParsedSignal={applyParsedSignal}
        onClear={sending.forgetFailure}
      />
      <SignalPrices form={form} change={change} signal={signal} />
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
      <SignalRrBlock base={pair.base} direction={dir} risk={desk.risk} sizing={sizing} signal={signal} />
      <SignalPreviewReadout isShown={isShown} base={pair.base} signal={signal} />
      {reason && <Note className="reason">{reason}</Note>}
      <div className="execute">
        <Button
          look={dir === 'long' ? 'buy' : 'sell'}
          size="xl"
          busy={sending.isSending}
          disabled={!request || desk.waitsFor !== undefined || desk.risk.isSavingRisk}
          title={reason ?? (desk.waitsFor && t(desk.waitsFor))}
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
      <EntryRisks sizing={sizing} balance={desk.balance} />
      {!isPending && (
        <SignalConfirmModal
          question={question}
          pair={pair}
          exchange={desk.exchange}
          livePrice={desk.livePrice}
          signal={signal}
          sizing={sizing}
          sending={sending}
        />
      )}
    </div>
  );
}
