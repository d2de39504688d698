import type { SignalFields } from './parseSignalText';
import { NEW_SIGNAL, type SignalForm } from './SignalForm';

/**
 * The form with what was read from a text. Its prices begin anew: one that the text lacks must not be the last signal's.
 */
export function withParsedSignal(form: SignalForm, { dir, entries, stop, targets }: SignalFields): SignalForm {
  const [entry = '', otherEntry] = entries;
  const [sigTp1 = '', sigTp2 = '', sigTp3 = ''] = targets;
  const { sigEntry, sigEntryLo, sigEntryHi } = NEW_SIGNAL;
  return {
    ...form,
    ...(dir && { dir }),
    ...{ sigEntry, sigEntryLo, sigEntryHi },
    ...(otherEntry === undefined ? { sigEntry: entry } : { sigEntryLo: entry, sigEntryHi: otherEntry }),
    ...{ sigSL: stop ?? '', sigTp1, sigTp2, sigTp3 },
  };
}
