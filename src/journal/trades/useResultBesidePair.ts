import { useMemo } from 'react';
import { useWidthUpTo } from '#ui/useWidthUpTo';

/** Moves the result beside the pair, so that phones and upright tablets show it without scrolling sideways. */
export function useResultBesidePair(ids: readonly string[]): readonly string[] {
  const isNarrow = useWidthUpTo(1020);
  return useMemo(() => {
    const others = ids.filter((id) => id !== 'pnl');
    return isNarrow && others.length < ids.length ? others.toSpliced(others.indexOf('pair') + 1, 0, 'pnl') : ids;
  }, [ids, isNarrow]);
}
