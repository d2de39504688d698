import { useEffect, useRef, useState } from 'react';
import { sendManualSignalMutation } from '#core/data/signals';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { signalDraftStore } from '#core/stores/signalDraftStore';
import { useTranslate } from '#i18n/useTranslate';
import type { ManualSignalRequest, ManualSignalResult } from '#records/signals';

const TOLD_MS = 3000;

export interface SendSignal {
  /** Calls when the service has answered, whatever it said. */
  readonly submitSignal: (signal: ManualSignalRequest, onSettled?: () => void) => void;
  readonly isSending: boolean;
  /** The last one that was taken. */
  readonly sent: ManualSignalRequest | undefined;
  /** What became of the last one, for a moment. */
  readonly result: string | null;
  /** Why the last one was not taken, until the next is sent or read. */
  readonly failure: unknown;
  readonly forgetFailure: () => void;
}

export function useSendSignal(): SendSignal {
  const t = useTranslate();
  const { run, pending: isSending, answer, args, error: failure, reset } = useServiceMutation(sendManualSignalMutation);
  const [result, setResult] = useState<string | null>(null);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  function told(signal: ManualSignalRequest, { result: outcome }: ManualSignalResult): string {
    const values = { dir: signal.direction === 'BUY' ? 'Long' : 'Short', pair: signal.symbol };
    if (signal.mode === 'one-shot') return t('orderPanel.signalExecuted', values);
    const [fault] = outcome?.errors ?? [];
    const hasReplaced = [outcome, ...(outcome?.legs ?? [])].some((each) => (each?.replaced ?? []).length > 0);
    return [
      t(signal.split_entries ? 'orderPanel.signalSavedSplit' : 'orderPanel.signalSavedPending', values),
      signal.split_entries && fault && t('orderPanel.splitLegFailed', { err: fault }),
      hasReplaced && t('orderPanel.replacedZonaNote'),
    ]
      .filter(Boolean)
      .join(' ');
  }

  return {
    submitSignal(signal, onSettled) {
      run(signal, {
        onStart() {
          clearTimeout(timer.current);
          setResult(null);
        },
        onSuccess(answer) {
          signalDraftStore.getState().clear();
          setResult(told(signal, answer));
          timer.current = setTimeout(() => setResult(null), TOLD_MS);
        },
        onSettled,
      });
    },
    isSending,
    sent: answer && args,
    result,
    failure,
    forgetFailure: reset,
  };
}
