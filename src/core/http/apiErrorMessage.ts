import { at } from '#base/jsonText';
import { isApiError } from './apiError';
import { classifyApiError } from './classifyApiError';

function nestedText(error: unknown): unknown {
  if (!isApiError(error)) return undefined;
  const nested = at(error.detail, 'detail', 'error') ?? at(error.detail, 'error');
  return at(nested, 'message') || at(nested, 'code');
}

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
      return classified.value instanceof Error ? classified.value.message : '';
  }
}

/** What went wrong, in the service's words; the fallback where it has none. */
export function apiErrorMessage(error: unknown, fallback: string): string {
  const nested = nestedText(error);
  const text = typeof nested === 'string' ? nested : classifiedText(error);
  return text.trim() ? text : fallback;
}
