import { refusalText } from '#core/format/refusalText';
import { hasOwnDialog } from '#core/http/readApiError';
import { useTranslate } from '#i18n/useTranslate';
import { Note } from '#ui/Note';

interface RefusalNoteProps {
  readonly error: unknown;
  /** Where it was to be traded. */
  readonly exchange?: string;
  /** What has failed, for when nobody says why. */
  readonly fallback?: string;
}

/** Why something was refused, for as long as it matters. What a dialog of its own tells of is not told twice. */
export function RefusalNote({ error, exchange, fallback }: RefusalNoteProps) {
  // The text follows the language.
  useTranslate();
  if (!error || hasOwnDialog(error)) return null;
  return (
    <Note tone="bad" role="alert">
      {refusalText(error, { exchange, fallback })}
    </Note>
  );
}
