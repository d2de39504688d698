import { useState } from 'react';

/**
 * Selection within a period. It is hidden in other periods, and back when the user returns to the one where it was
 * made.
 */
export function usePicked<Value>(period: string) {
  const [picked, setPicked] = useState<{ readonly period: string; readonly value: Value | null } | null>(null);
  const pick = (value: Value | null) => setPicked({ period, value });
  return [picked?.period === period ? picked.value : null, pick] as const;
}
