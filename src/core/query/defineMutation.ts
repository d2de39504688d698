import type { QueryKey } from '@tanstack/react-query';
import type { ApiError } from '#core/http/apiError';
import type { ActionTextKey } from './actionText';

/**
 * A change of the service's state as a record: `useServiceMutation(record)` in components, `runMutation(record, args)`
 * elsewhere. What happens around the request stands in the order in which it happens.
 */
export interface ServiceMutation<Args, Answer> {
  /**
   * Shows the outcome ahead of the answer. The answered function takes that back: it is called when the request fails,
   * unless `treats` deals with the error, and when the user has signed out meanwhile.
   */
  readonly before?: (args: Args) => () => void;
  readonly request: (token: string | null, args: Args) => Promise<Answer>;
  /** The arguments hold a secret: they are forgotten as soon as there is an answer, and the error with them. */
  readonly isSecret?: boolean;

  /** Whatever it writes into the cache belongs into `invalidates` too: an older answer may still be on its way. */
  readonly succeeded?: (answer: Answer, args: Args) => void;
  /** Told as a success. */
  readonly success?: ActionTextKey | ((answer: Answer, args: Args) => string);
  /** Every cached answer whose key begins with one of these is fetched anew. */
  readonly invalidates?: readonly QueryKey[];
  /** The service has answered, but done nothing: whatever is cached still holds. */
  readonly changedNothing?: (answer: Answer) => boolean;

  /** The service may refuse because somebody else trades the pair. */
  readonly pairConflict?: boolean;
  /** The service may ask for a fresh sign-in; names the operation in that dialog. */
  readonly reauth?: ActionTextKey;
  /** Deals with errors of its own and answers true for these. */
  readonly treats?: (error: unknown, args: Args) => boolean;
  /** Told as an error; without this a failure is left to the caller. The key's text stands in for a missing reason. */
  readonly failure?: ActionTextKey | ((error: ApiError, args: Args) => string);
  /** Told instead when no answer came, so that nobody knows what has happened. */
  readonly lostAnswer?: ActionTextKey;

  /** Like `invalidates`, and after a failure too. */
  readonly invalidatesAnyway?: readonly QueryKey[];
  /** The mutation counts as running until what it invalidates has been fetched. */
  readonly waits?: boolean;
}

export function defineMutation<Args, Answer>(mutation: ServiceMutation<Args, Answer>): ServiceMutation<Args, Answer> {
  return mutation;
}
