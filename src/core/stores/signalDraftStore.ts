import type { Direction, SignalTimeframe } from '#records/units';
import { createDraftStore } from './createDraftStore';

/** The order panel's signal form; prices are as they were typed. */
export interface SignalForm {
  readonly pasteText: string;
  readonly sigEntry: string;
  readonly sigSL: string;
  readonly sigTp1: string;
  readonly sigTp2: string;
  readonly sigTp3: string;
  readonly dir: Direction;
  readonly signalKind: 'oneshot' | 'pending';
  readonly signalTF: SignalTimeframe;
  readonly signalBand: 'limit' | 'symmetric';
  readonly signalWick: boolean;
  /** In hours. */
  readonly signalExpire: number;
  readonly sigEntryLo: string;
  readonly sigEntryHi: string;
  readonly sigRangeMode: 'zona' | 'avg' | 'split';
  readonly sigTolerance: string;
}

/** The order panel is built anew for another pair, and goes on with the signal that was typed. */
export const signalDraftStore = createDraftStore<SignalForm>('signalDraft');
