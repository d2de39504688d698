import type { SignalTimeframe } from '#records/units';
import { createDraftStore } from './createDraftStore';

/** How far the order panel's zone mode has come. */
export interface ZonaStepDraft {
  readonly zonaStep: 'add' | 'detect' | 'pair' | 'zone';
  readonly detectPair: { readonly sym: string; readonly base: string } | null;
  readonly detectZoneId: string | null;
  readonly zonaTF: SignalTimeframe;
  readonly zonaWick: boolean;
  /** In hours. */
  readonly zonaExpire: number;
  readonly zonaTpMode: 'split' | 'fixed';
}

/** The order panel is built anew for another pair, and goes on where it was. */
export const zonaStepDraftStore = createDraftStore<ZonaStepDraft>('zonaStepDraft');
