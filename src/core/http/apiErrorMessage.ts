/*
 * Finds text for an error: the envelope's message goes first, then its code, then what the
 * classification offers, and the fallback only if all three give null or undefined.
 */
import { classifyApiError } from './classifyApiError';
import { errorCodeOf, serverErrorMessage } from './errorEnvelope';
import { wordsOf } from './wordsOf';

function classifiedText(error: unknown): string {
  const classified = classifyApiError(error);
  switch (classified.kind) {
    case 'code':
      return classified.code;
    case 'message':
      return classified.message;
    case 'register_invalid':
      return classified.reason;
    case 'validation':
      return classified.errors.map(({ msg }) => msg).join('; ');
    case 'raw':
      // A raw value that is no `Error` has no text to offer here, so `wordsOf` gets an empty
      // string.
      return classified.value instanceof Error ? classified.value.message : '';
  }
}

/** What went wrong, in the service's words; the fallback where it has none. */
export function apiErrorMessage(error: unknown, fallback = 'Terjadi kesalahan'): string {
  return serverErrorMessage(error) ?? errorCodeOf(error) ?? wordsOf(classifiedText(error)) ?? fallback;
}
