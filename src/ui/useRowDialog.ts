import { useCallback, useState } from 'react';

interface Opened<Subject> {
  readonly about: Subject;
  /** Each opening begins anew: the key of its dialog. */
  readonly number: number;
  readonly isOpen: boolean;
}

/** A dialog about one row of a list. It keeps what it is about while it fades out, and after the row has gone. */
export function useRowDialog<Subject>() {
  const [opened, setOpened] = useState<Opened<Subject> | null>(null);
  const open = useCallback((about: Subject) => {
    setOpened((last) => ({ about, number: (last?.number ?? 0) + 1, isOpen: true }));
  }, []);
  // An answer that comes late must not close the dialog that was opened since.
  const close = () => setOpened((last) => (last && last.number === opened?.number ? { ...last, isOpen: false } : last));
  return { opened, open, close };
}
