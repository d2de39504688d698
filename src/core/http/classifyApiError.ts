/*
 * Sorts a failed call's error into one kind by the shape of its body: first a plain text, then a
 * refused password, then a list of faults. Whatever fits none of these comes back as `raw`, so a
 * caller gets a kind to switch on for any input.
 */
import { at, isObject } from '#base/jsonText';
import { isApiError } from './apiError';

export interface ValidationItem {
  readonly loc: readonly unknown[];
  readonly msg: string;
}

export type ClassifiedError =
  | { readonly kind: 'code'; readonly code: string }
  | { readonly kind: 'message'; readonly message: string }
  | { readonly kind: 'register_invalid'; readonly reason: string }
  | { readonly kind: 'validation'; readonly errors: readonly ValidationItem[] }
  | { readonly kind: 'raw'; readonly value: unknown };

const UPPER_CASE_CODE = /^[A-Z][A-Z0-9_]{2,}$/;

const isValidationItem = (item: unknown): item is ValidationItem =>
  isObject(item) && Array.isArray(item.loc) && typeof item.msg === 'string';

/** Which of the service's ways to word a refusal this is. */
export function classifyApiError(error: unknown): ClassifiedError {
  if (!isApiError(error)) return { kind: 'raw', value: error };
  const { detail } = error;
  const inner = at(detail, 'detail');
  // An object or list under `detail` leaves the whole body here, which then fails the string test
  // below.
  const text = typeof inner === 'string' ? inner : detail;
  if (typeof text === 'string') {
    // `PAIR` is a code, but `AB` is a message, since a code needs at least three characters.
    return UPPER_CASE_CODE.test(text) ? { kind: 'code', code: text } : { kind: 'message', message: text };
  }
  const reason = at(detail, 'reason');
  if (at(detail, 'code') === 'REGISTER_INVALID_PASSWORD' && typeof reason === 'string') {
    return { kind: 'register_invalid', reason };
  }
  // Malformed items are dropped; if none is left, the whole body goes back as `raw`.
  const errors = Array.isArray(inner) ? inner.filter(isValidationItem) : [];
  return errors.length > 0 ? { kind: 'validation', errors } : { kind: 'raw', value: detail };
}
