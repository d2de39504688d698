import { apiErrorMessage } from '#core/http/apiErrorMessage';
import { classifyApiError } from '#core/http/classifyApiError';
import { errorCodeOf, serverErrorMessage } from '#core/http/errorEnvelope';
import { wordsOf } from '#core/http/wordsOf';
import { galatKode } from '#i18n/id/galatKode';
import { translateOr } from './translateOr';

/** With these codes the exchange's own words say more than ours. */
const PASSTHROUGH_ERROR_CODES: readonly unknown[] = ['ORDER_REJECTED'];

const codeTexts = new Map(Object.entries(galatKode));

/** The catalogue names a code in its own way: `PRICE_UNAVAILABLE` is `priceUnavailable`. */
const nameOf = (code: string) => code.toLowerCase().replace(/_(\w)/g, (_, letter: string) => letter.toUpperCase());

function codeText(code: string | null): string | null {
  const name = nameOf(code ?? '');
  const text = codeTexts.get(name);
  return text === undefined ? null : translateOr(`galatKode.${name}`, text);
}

function textOf(error: unknown, fallback: string): string | null {
  const classified = classifyApiError(error);
  switch (classified.kind) {
    case 'code':
      return codeText(classified.code);
    case 'message':
      return classified.message;
    case 'register_invalid':
      return classified.reason;
    case 'validation':
      return classified.errors[0]?.msg ?? null;
    case 'raw':
      return codeText(errorCodeOf(error)) ?? apiErrorMessage(error, fallback);
  }
}

/** What to tell the user of a failure; the fallback names what has failed. */
export function errorToMessage(error: unknown, fallback: string): string {
  const ownWords = PASSTHROUGH_ERROR_CODES.includes(errorCodeOf(error)) ? serverErrorMessage(error) : null;
  return ownWords ?? wordsOf(textOf(error, fallback)) ?? fallback;
}
