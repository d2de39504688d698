import { useState } from 'react';
import { safeGetItem, safeSetItem } from './safeStorage';

interface Dismissal {
  /** Made of what the notice says, so that another one is shown. */
  readonly key: string;
  readonly value?: string;
  readonly area?: 'local' | 'session';
}

/** Whether a notice has been put away, for good or for the life of the tab. */
export function useDismissal({ key, value = '1', area = 'local' }: Dismissal) {
  const notice = `${key}=${value}`;
  /** Storage may be full. */
  const [dismissed, setDismissed] = useState<string | null>(null);
  return {
    isDismissed: dismissed === notice || safeGetItem(key, area) === value,
    dismiss() {
      safeSetItem(key, value, area);
      setDismissed(notice);
    },
  };
}
