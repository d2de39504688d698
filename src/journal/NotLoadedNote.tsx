import type { ReactNode } from 'react';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { Note } from '#ui/Note';

interface NotLoadedNoteProps {
  /** Accepts the result of `useServiceQuery`. */
  readonly request: { readonly isFetching: boolean; refetch(): unknown };
  /** Says what the missing record means for the user. */
  readonly children: ReactNode;
}

/** Warning with a retry button, for forms that stay usable when their stored record could not be loaded. */
export function NotLoadedNote({ request, children }: NotLoadedNoteProps) {
  const t = useTranslate();
  return (
    <Note
      tone="warn"
      end={
        <Button look="quiet" size="sm" busy={request.isFetching} onClick={() => request.refetch()}>
          {t('ui.retry')}
        </Button>
      }
    >
      {children}
    </Note>
  );
}
