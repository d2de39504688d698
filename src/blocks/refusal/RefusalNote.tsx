import { refusalText } from '#core/format/refusalText';
import { hasOwnDialog } from '#core/http/readApiError';
import { useTranslate } from '#i18n/useTranslate';
import { Note } from '#ui/Note';
import { showRefusal } from '#ui/showRefusal';

interface RefusalNoteProps {
  readonly error: unknown;
  /** Exchange that the request was meant for. */
  readonly exchange?: string;
  /** Says what has failed, if no reason is known. */
  readonly fallback?: string;
  /** Says what was refused earlier, before the reason. Such a note doesn't scroll into view, since nobody has pressed. */
  readonly about?: string;
}

/**
 * Says why something was refused. Errors with a dialog of their own are left out, so that the user isn't told twice.
 */
export function RefusalNote({ error, exchange, fallback, about }: RefusalNoteProps) {
  // Renders the text again when the language changes.
  useTranslate();
  if (!error || hasOwnDialog(error)) return null;
  return (
    <Note ref={about ? undefined : showRefusal} tone="bad" role="alert">
      {about && `${about} `}
      {refusalText(error, { exchange, fallback })}
    </Note>
  );
}
