import { useEffect, useRef, useState } from 'react';
import { type ShownSignal, sendManualSignalMutation, signalRemarks } from '#core/data/signals';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { signalDraftStore } from '#core/stores/signalDraftStore';
import { useTranslate } from '#i18n/useTranslate';
import type { ManualSignalRequest, ManualSignalResult } from '#records/signals';

const RESULT_MS = 3000;

export interface SendSignal {
  /** Calls `onEnd` after the answer. */
  readonly submitSignal: (signal: ManualSignalRequest, onEnd?: (isSent: boolean) => void) => void;
  readonly isSending: boolean;
  /** The last signal that was sent, once the service has accepted it. */
  readonly sent: ManualSignalRequest | undefined;
  /** Text about the last accepted signal, for a moment. */
  readonly result: string | null;
  /** Why the last signal was refused, until the next one is sent or parsed. */
  readonly failure: unknown;
  readonly forgetFailure: () => void;
}

/** `shown` is the market beside the signal, by which the user decides. */
export function useSendSignal(shown: ShownSignal['shown']): SendSignal {
  const t = useTranslate();
  const { run, pending: isSending, answer, args, error: failure, reset } = useServiceMutation(sendManualSignalMutation);
  const [result, setResult] = useState<string | null>(null);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  function resultText(signal: ManualSignalRequest, answer: ManualSignalResult): string {
    const values = { dir: signal.direction === 'BUY' ? 'Long' : 'Short', pair: signal.symbol };
    if (signal.mode === 'one-shot') return t('orderPanel.signalExecuted', values);
    const saved = t(signal.split_entries ? 'orderPanel.signalSavedSplit' : 'orderPanel.signalSavedPending', values);
    return `${saved} ${signalRemarks(answer, signal)}`.trim();
  }

  return {
    submitSignal(signal, onEnd) {
      const wanted = { signal, shown };
      run(wanted, {
        onStart() {
          clearTimeout(timer.current);
          setResult(null);
        },
        onSuccess(answer) {
          signalDraftStore.getState().clear();
          setResult(resultText(signal, answer));
          timer.current = setTimeout(() => setResult(null), RESULT_MS);
          onEnd?.(true);
        },
        onError: () => onEnd?.(false),
      });
    },
    isSending,
    sent: answer && args?.signal,
    result,
    failure,
    forgetFailure: reset,
  };
}
