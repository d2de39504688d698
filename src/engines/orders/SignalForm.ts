import type { Direction, SignalTimeframe } from '#records/units';

/** State of the order panel's signal mode. Prices are the texts that were typed. */
export interface SignalForm {
  readonly pasteText: string;
  /** While the entry is a range, this is calculated from it. */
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
  /** How a pending signal uses a range. `zona`: it waits in all of it. `avg`: at its middle. `split`: at both ends. */
  readonly sigRangeMode: 'zona' | 'avg' | 'split';
  readonly sigTolerance: string;
}

export const NO_PRICES = {
  sigEntry: '',
  sigEntryLo: '',
  sigEntryHi: '',
  sigSL: '',
  sigTp1: '',
  sigTp2: '',
  sigTp3: '',
} satisfies Partial<SignalForm>;

export const NEW_SIGNAL: Omit<SignalForm, 'dir'> = {
  ...NO_PRICES,
  pasteText: '',
  signalKind: 'pending',
  signalTF: 'H1',
  signalBand: 'limit',
  signalWick: true,
  signalExpire: 8,
  sigRangeMode: 'zona',
  sigTolerance: '',
};
