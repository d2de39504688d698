import type { SignalForm } from '#engines/orders/SignalForm';
import { createDraftStore } from './createDraftStore';

interface SignalDraft extends SignalForm {
  /** The only one beside which its prices make sense. */
  readonly pair: string;
}

/** The order panel is built anew for another pair, and goes on with the signal that was typed. */
export const signalDraftStore = createDraftStore<SignalDraft>('signalDraft');
