import { toDecimalText } from '#records/units';
import type { SignalFields } from './parseSignalText';
import type { SignalForm } from './SignalForm';

const typed = (price: number | undefined): string => (price === undefined ? '' : toDecimalText(price));

/** The form with what was read from a text. What the text does not say stays, but a range ends with it. */
export function withParsedSignal(form: SignalForm, { dir, entry, entryRange, sl, tps }: SignalFields): SignalForm {
  const [first, second, third] = tps;
  return {
    ...form,
    ...(dir && { dir }),
    ...(entry !== null && { sigEntry: typed(entry) }),
    ...(sl !== null && { sigSL: typed(sl) }),
    ...(first !== undefined && { sigTp1: typed(first), sigTp2: typed(second), sigTp3: typed(third) }),
    sigEntryLo: typed(entryRange?.[0]),
    sigEntryHi: typed(entryRange?.[1]),
  };
}
