import { useCallback, useState } from 'react';
import { type JournalLens, toggleLens } from '#journal/figures/lens';

/** Playbook or tag that a view is limited to. It stays while the user steps through periods. */
export function useLens() {
  const [lens, setLens] = useState<JournalLens | null>(null);
  const pickLens = useCallback((picked: JournalLens) => setLens((current) => toggleLens(current, picked)), []);
  const clearLens = useCallback(() => setLens(null), []);
  return { lens, pickLens, clearLens };
}

export type LensChoice = ReturnType<typeof useLens>;
