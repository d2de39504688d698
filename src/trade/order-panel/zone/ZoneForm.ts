import type { ZonaStepDraft } from '#core/stores/zonaStepDraftStore';
import type { SignalTimeframe } from '#records/units';

/** Form of the zone mode. Its `ZonaStepDraft` part goes on in the panel of another pair. */
export interface ZoneForm extends ZonaStepDraft {
  readonly zonaSplitRr: string;
  readonly zonaFixedRr: string;
  /** As typed. */
  readonly zonaLow: string;
  readonly zonaHigh: string;
  /** Timeframe that a detected zone is installed with. */
  readonly zonaRecordTF: SignalTimeframe;
}

export const NEW_ZONE: ZoneForm = {
  zonaStep: 'add',
  detectPair: null,
  detectZoneId: null,
  zonaTF: 'M15',
  zonaWick: true,
  zonaExpire: 48,
  zonaTpMode: 'split',
  zonaSplitRr: '1:2+1:3',
  zonaFixedRr: '1:2',
  zonaLow: '',
  zonaHigh: '',
  zonaRecordTF: 'M15',
};

/** Props of every step. */
export interface ZoneFormProps {
  readonly form: ZoneForm;
  readonly change: (change: Partial<ZoneForm>) => void;
}
