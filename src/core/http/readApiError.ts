import { at, isObject, type JsonObject } from '#base/jsonText';
import { isApiError } from './apiError';
import { wordsOf } from './wordsOf';

/** A refusal by the service, in whichever of its formats it came. */
export interface Refusal {
  readonly status: number;
  readonly code: string | null;
  /** The service's own words. */
  readonly words: string | null;
  /** Figures that belong to the code. Null unless they came in the full envelope, `{detail: {error: {…}}}`. */
  readonly details: JsonObject | null;
  /** Faults in the request, by field. */
  readonly fields: ReadonlyMap<string, string>;
}

const CODE = /^[A-Z][A-Z0-9_]{2,}$/;

interface Fault {
  /** Path to the fault: the body, then the field. */
  readonly loc: readonly unknown[];
  readonly msg: string;
}

const isFault = (item: unknown): item is Fault =>
  isObject(item) && Array.isArray(item.loc) && typeof item.msg === 'string';

/** Null if the service has refused nothing: no answer came, or none that can be read. */
export function readApiError(error: unknown): Refusal | null {
  if (!isApiError(error)) return null;
  const { status, detail: body } = error;
  const said = at(body, 'detail') ?? body;
  const envelope = at(body, 'detail', 'error');
  const named = envelope ?? at(body, 'error') ?? said;
  const bareCode = typeof said === 'string' && CODE.test(said) ? said : null;
  const faults = Array.isArray(said) ? said.filter(isFault) : [];
  const details = at(envelope, 'details');
  return {
    status,
    code: bareCode ?? wordsOf(at(named, 'code')),
    words:
      wordsOf(at(named, 'message')) ??
      wordsOf(at(named, 'reason')) ??
      wordsOf(bareCode ? null : said) ??
      wordsOf(faults.map(({ msg }) => msg).join('; ')),
    details: isObject(details) ? details : isObject(envelope) ? {} : null,
    fields: new Map(faults.filter(({ loc }) => loc.length > 1).map(({ loc, msg }) => [loc.slice(1).join('.'), msg])),
  };
}

/**
 * Whether it is unknown if the service has acted: no answer came, or one with a status from 500 on and without a code,
 * as gateways send it.
 */
export function isUnanswered(error: unknown): boolean {
  const refusal = readApiError(error);
  return refusal === null || (refusal.status >= 500 && refusal.code === null);
}

/** Refusals with a dialog of their own: for a fresh sign-in, a second factor, or a pair that is already traded. */
const OWN_DIALOGS: ReadonlyMap<string | null, number> = new Map([
  ['REAUTH_REQUIRED', 403],
  ['TWOFA_SETUP_REQUIRED', 403],
  ['PAIR_ALREADY_ACTIVE', 409],
]);

/**
 * Whether a dialog reports the refusal, so that nothing else has to. A code outside of the full envelope must not open
 * one.
 */
export function hasOwnDialog(error: unknown): boolean {
  const refusal = readApiError(error);
  return refusal !== null && refusal.details !== null && OWN_DIALOGS.get(refusal.code) === refusal.status;
}
