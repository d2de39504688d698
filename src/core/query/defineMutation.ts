import type { QueryKey } from '@tanstack/react-query';
import type { ApiError } from '#core/http/apiError';
import type { Question } from '#core/stores/questionStore';
import type { ActionTextKey } from './actionText';

/** What happens around the request stands in the order in which it happens. */
interface Steps<Args, Answer> {
  /**
   * Names what the mutation acts on: the position, the order, for a new order its pair and exchange. While that is
   * under way, and for the time of a double click, a second press sends nothing and gets the first one's outcome.
   */
  readonly oneAtATime?: (args: Args) => unknown;
  /** Whether a second press wants something else of the same thing. It is refused then, and the user told. */
  readonly wantsElse?: (first: Args, second: Args, isDoubleClick: boolean) => boolean;

  /**
   * What the user is asked first, or null where nothing has to be asked; what it tells is looked up with `lookUp`. A
   * screen with words of its own uses a copy of the record, which shares the lock: `{ ...record, asks: … }`.
   */
  readonly asks?: (args: Args) => Question | null | Promise<Question | null>;

  /** Shows the outcome ahead of the answer. */
  readonly before?: (args: Args) => void;
  /**
   * Takes that back: when the request fails, unless `treats` deals with the error, and when the user has signed out
   * meanwhile.
   */
  readonly takeBack?: (args: Args) => void;
  readonly request: (token: string | null, args: Args) => Promise<Answer>;
  /** The arguments hold a secret: they are forgotten as soon as there is an answer, and the error with them. */
  readonly isSecret?: boolean;

  /** Whatever it writes into the cache belongs into `invalidates` too: an older answer may still be on its way. */
  readonly succeeded?: (answer: Answer, args: Args) => void;
  /** Told as a success. */
  readonly success?: ActionTextKey | ((answer: Answer, args: Args) => string);
  /**
   * Every cached answer whose key begins with one of these is fetched anew: after a success, a lost answer, and a refusal
   * that says that the screen is behind.
   */
  readonly invalidates?: readonly QueryKey[];
  /** The service has answered, but done nothing: whatever is cached still holds. */
  readonly changedNothing?: (answer: Answer) => boolean;

  /** Names the operation in the dialog for a fresh sign-in, which opens by itself; with false none does. */
  readonly reauth?: ActionTextKey | ((args: Args) => string) | false;
  /** Deals with errors of its own and answers true for these. */
  readonly treats?: (error: unknown, args: Args) => boolean;
  /** Told as an error; without this a failure is left to the caller. The key's text stands in for a missing reason. */
  readonly failure?: ActionTextKey | ((error: ApiError, args: Args) => string);
  /** Told instead when no answer came, so that nobody knows what has happened. */
  readonly lostAnswer?: ActionTextKey;
  /** For what trades: finds out what has become of a lost answer, and what was shown ahead stays until then. */
  readonly findOut?: (args: Args) => Promise<void>;

  /** Like `invalidates`, and after a failure too. */
  readonly invalidatesAnyway?: readonly QueryKey[];
  /** The mutation counts as running until what it invalidates has been fetched, but for a few seconds at most. */
  readonly waits?: boolean;
}

/** What the user is being asked about, from the press on. */
export interface Asked<Args> {
  readonly args: Args;
}

/** One that others may join. */
export interface Press<Args, Answer> {
  readonly args: Args;
  readonly outcome: Promise<Answer>;
  isUnderWay: boolean;
  /** What comes now may be another click of the same series, or of somebody who has not seen the answer yet. */
  isRecent: boolean;
  /** Makes it recent for another moment. */
  readonly stayRecent: () => void;
}

/**
 * A change of the service's state as a record: `useServiceMutation(record)` in components, `runMutation(record, args)`
 * elsewhere.
 */
export interface ServiceMutation<Args, Answer> extends Steps<Args, Answer> {
  /** By what they act on. */
  readonly asked: Map<string, Asked<Args>>;
  readonly presses: Map<string, Press<Args, Answer>>;
}

export function defineMutation<Args = void, Answer = unknown>(
  steps: Steps<Args, Answer>,
): ServiceMutation<Args, Answer> {
  return { ...steps, asked: new Map(), presses: new Map() };
}
