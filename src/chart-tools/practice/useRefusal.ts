import { useState } from 'react';
import type { Direction } from '#records/units';
import { practiceDraftText } from './practiceOrder';

/** Reason why the order in the form was refused, and its setter. It is forgotten as soon as the order changes. */
export function useRefusal(side: Direction | null) {
  const [refusal, setRefusal] = useState<{ readonly reason: string | null; readonly order: string } | null>(null);
  if (refusal && refusal.order !== practiceDraftText(side)) setRefusal(null);
  const refuse = (reason: string | null) => setRefusal({ reason, order: practiceDraftText(side) });
  return [refusal?.reason ?? null, refuse] as const;
}
