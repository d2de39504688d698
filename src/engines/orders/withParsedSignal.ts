import type { SignalFields } from './parseSignalText';
import { NEW_SIGNAL, type SignalForm } from './SignalForm';

/**
 * Puts a parsed text into the form. Prices that the text lacks become empty, so that none is left from an earlier
 * signal.
 */
export function withParsedSignal(form: SignalForm, { dir, entries, stop, targets }: SignalFields): SignalForm {
  const [entry = '', otherEntry] = entries;
  const [sigTp1 = '', sigTp2 = '', sigTp3 = ''] = targets;
  const { sigEntry, sigEntryLo, sigEntryHi } = NEW_SIGNAL;
  return {
    ...form,
    readText: form.pasteText,
    ...(dir && { dir }),
    ...{ sigEntry, sigEntryLo, sigEntryHi },
    ...(otherEntry === undefined ? { sigEntry: entry } : { sigEntryLo: entry, sigEntryHi: otherEntry }),
    ...{ sigSL: stop ?? '', sigTp1, sigTp2, sigTp3 },
  };
}
