import { useState } from 'react';
import { safeGetItem, safeSetItem } from './safeStorage';

interface Dismissal {
  /** Storage key. Together with `value` it identifies the notice, so that a different one is shown. */
  readonly key: string;
  readonly value?: string;
  readonly area?: 'local' | 'session';
}

/** Whether a notice was dismissed, for good or until the tab closes. */
export function useDismissal({ key, value = '1', area = 'local' }: Dismissal) {
  const notice = `${key}=${value}`;
  /** Kept in memory too, since storage may be full. */
  const [dismissed, setDismissed] = useState<string | null>(null);
  return {
    isDismissed: dismissed === notice || safeGetItem(key, area) === value,
    dismiss() {
      safeSetItem(key, value, area);
      setDismissed(notice);
    },
  };
}
