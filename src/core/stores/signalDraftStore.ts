import type { SignalForm } from '#engines/orders/SignalForm';
import { createDraftStore } from './createDraftStore';

interface SignalDraft extends SignalForm {
  /** The prices make sense for this pair only. */
  readonly pair: string;
}

/** Keeps the typed signal while the order panel is mounted again for another pair. */
export const signalDraftStore = createDraftStore<SignalDraft>('signalDraft');
