import { useState } from 'react';

/** Something picked within a period. In another one it sleeps, until the user steps back to where it was picked. */
export function usePicked<Value>(period: string) {
  const [picked, setPicked] = useState<{ readonly period: string; readonly value: Value | null } | null>(null);
  const pick = (value: Value | null) => setPicked({ period, value });
  return [picked?.period === period ? picked.value : null, pick] as const;
}
