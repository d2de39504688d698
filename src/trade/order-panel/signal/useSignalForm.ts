import { useCallback, useState } from 'react';
import { NEW_SIGNAL, type SignalForm } from '#engines/orders/SignalForm';
import { signalLevels } from '#engines/orders/signalLevels';
import { type Direction, toDecimalText } from '#records/units';

export interface OwnSignalForm {
  readonly form: SignalForm;
  readonly change: (fields: Partial<SignalForm>) => void;
}

/** Writes the entry that follows from a range into the form, so that it has one when the range is gone. */
function withEntryOfRange(form: SignalForm, market: number): SignalForm {
  const { range, entry } = signalLevels(form, market);
  return range && entry !== null ? { ...form, sigEntry: toDecimalText(entry) } : form;
}

/** Form of a signal. Its direction is the screen's. `market` is the price of the pair, 0 while unknown. */
export function useSignalForm(dir: Direction, setDir: (direction: Direction) => void, market: number): OwnSignalForm {
  const [own, setOwn] = useState<Omit<SignalForm, 'dir'>>(NEW_SIGNAL);
  // Stays the same function if possible, so that a keystroke renders only the parts of the form that it changes.
  const change = useCallback(
    (fields: Partial<SignalForm>) => {
      if (fields.dir) setDir(fields.dir);
      setOwn((latest) => ({ ...withEntryOfRange({ ...latest, dir }, market), ...fields }));
    },
    [dir, setDir, market],
  );
  return { form: withEntryOfRange({ ...own, dir }, market), change };
}
