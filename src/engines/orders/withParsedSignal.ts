import type { SignalFields } from './parseSignalText';
import type { SignalForm } from './SignalForm';

/** Puts a parsed text into the form. Prices that the text lacks stay, since they were typed by hand beside it. */
export function withParsedSignal(form: SignalForm, { dir, entries, stop, targets }: SignalFields): SignalForm {
  const [entry, otherEntry] = entries;
  const [sigTp1, sigTp2 = '', sigTp3 = ''] = targets;
  return {
    ...form,
    ...(dir && { dir }),
    ...(entry !== undefined &&
      (otherEntry === undefined
        ? { sigEntry: entry, sigEntryLo: '', sigEntryHi: '' }
        : { sigEntry: '', sigEntryLo: entry, sigEntryHi: otherEntry })),
    ...(stop !== null && { sigSL: stop }),
    ...(sigTp1 !== undefined && { sigTp1, sigTp2, sigTp3 }),
  };
}
