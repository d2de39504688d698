import type { Direction, SignalTimeframe } from '#records/units';
import { createDraftStore } from './createDraftStore';

/** Progress in the zone mode of the order panel. */
export interface ZonaStepDraft {
  readonly zonaStep: 'add' | 'detect' | 'pair' | 'zone';
  readonly detectPair: { readonly sym: string; readonly base: string } | null;
  readonly detectZoneId: string | null;
  /** Direction of that zone. */
  readonly detectDir?: Direction;
  readonly zonaTF: SignalTimeframe;
  readonly zonaWick: boolean;
  /** In hours. */
  readonly zonaExpire: number;
  readonly zonaTpMode: 'split' | 'fixed';
}

/** Keeps the progress while the order panel is mounted again for another pair. */
export const zonaStepDraftStore = createDraftStore<ZonaStepDraft>('zonaStepDraft');
