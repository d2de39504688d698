import type { SignalForm } from '#engines/orders/SignalForm';
import { createDraftStore } from './createDraftStore';

/** The order panel is built anew for another pair, and goes on with the signal that was typed. */
export const signalDraftStore = createDraftStore<SignalForm>('signalDraft');
