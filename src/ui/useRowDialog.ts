import { useCallback, useState } from 'react';

interface Opened<Subject> {
  readonly about: Subject;
  /** Number of the opening. Use it as the dialog's `key`, so that each opening starts afresh. */
  readonly number: number;
  readonly isOpen: boolean;
}

/** State of a dialog about one row of a list. It keeps its subject while it fades out, and after the row is gone. */
export function useRowDialog<Subject>() {
  const [opened, setOpened] = useState<Opened<Subject> | null>(null);
  const open = useCallback((about: Subject) => {
    setOpened((last) => ({ about, number: (last?.number ?? 0) + 1, isOpen: true }));
  }, []);
  // A late answer must not close a dialog that was opened since.
  const close = () => setOpened((last) => (last && last.number === opened?.number ? { ...last, isOpen: false } : last));
  return { opened, open, close };
}
