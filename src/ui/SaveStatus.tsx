import { Check, CircleAlert } from 'lucide-react';
import type { ReactNode } from 'react';
import { useTranslate } from '#i18n/useTranslate';
import { classes } from './classes';
import { Icon } from './Icon';
import { Spinner } from './Spinner';
import './saveStatus.css';

interface SaveStatusProps {
  readonly state: 'idle' | 'saving' | 'saved' | 'failed';
  /** Replaces the standard text, such as "Saved". */
  readonly children?: ReactNode;
}

const KEYS = { idle: null, saving: 'ui.saving', saved: 'ui.saved', failed: 'ui.notSaved' } as const;

/** State of the last change, beside the button that saves it or the field that saves by itself. */
export function SaveStatus({ state, children }: SaveStatusProps) {
  const t = useTranslate();
  const key = KEYS[state];
  return (
    <span className={classes('save-status', state)} role="status">
      {state === 'saving' && (
        <span aria-hidden="true">
          <Spinner size={12} />
        </span>
      )}
      {state === 'saved' && <Icon of={Check} size="s" />}
      {state === 'failed' && <Icon of={CircleAlert} size="s" />}
      {children ?? (key && t(key))}
    </span>
  );
}
