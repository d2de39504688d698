import { useState } from 'react';

/** The value, or the last one while there is none: a dialog keeps its subject while it fades out. */
export function useLastKnown<Value>(value: Value | null | undefined): Value | null {
  const [last, setLast] = useState(value ?? null);
  const known = value ?? last;
  if (known !== last) setLast(known);
  return known;
}
