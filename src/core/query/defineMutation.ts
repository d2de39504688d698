import type { QueryKey } from '@tanstack/react-query';
import type { ApiError } from '#core/http/apiError';
import type { Question } from '#core/stores/questionStore';

/** Steps of a mutation, in the order in which they happen. */
interface Steps<Args, Answer> {
  /**
   * Names what the mutation acts on: the position, the order, for a new order its pair and exchange. While a press on
   * the same thing is running, and for the time of a double click after it, another press sends nothing and gets the
   * outcome of the first.
   */
  readonly oneAtATime?: (args: Args) => unknown;
  /**
   * Whether a second press wants something else of the same thing, like another quantity. It is refused while the first
   * is running, and the user is told.
   */
  readonly wantsElse?: (first: Args, second: Args, isDoubleClick: boolean) => boolean;

  /**
   * Question before sending, or null if none is needed; details are looked up with `lookUp`. A screen with its own
   * wording copies the record, and the copy shares the lock: `{ ...record, asks: … }`.
   */
  readonly asks?: (args: Args) => Question | null | Promise<Question | null>;

  /** Shows the expected result before the answer comes. */
  readonly before?: (args: Args) => void;
  /** Undoes `before` after a failure that `treats` has not handled, and when the user has signed out meanwhile. */
  readonly takeBack?: (args: Args) => void;
  readonly request: (token: string | null, args: Args) => Promise<Answer>;
  /** Set if the arguments hold a secret. They are forgotten as soon as the request ends, and so is its error. */
  readonly isSecret?: boolean;

  /**
   * Runs before the success toast. Keys that it writes to the cache belong in `invalidates` too, since an older answer
   * may still be loading.
   */
  readonly succeeded?: (answer: Answer, args: Args) => void;
  /** Text of the success toast. */
  readonly success?: string | ((answer: Answer, args: Args) => string);
  /**
   * Queries to refetch after a success, after a lost answer, and after a refusal which shows that the screen is
   * outdated. A key covers all keys that begin with it.
   */
  readonly invalidates?: readonly QueryKey[];
  /** Whether the service answered without changing anything. `invalidates` is then skipped. */
  readonly changedNothing?: (answer: Answer) => boolean;

  /** Names the operation in the dialog for a fresh sign-in, which opens by itself. With false no dialog opens. */
  readonly reauth?: string | ((args: Args) => string) | false;
  /** Handles errors of its own, and returns true for those. */
  readonly treats?: (error: unknown, args: Args) => boolean;
  /**
   * Text of the error toast; without it the caller reports failures. A key's text is used if the service gives no
   * reason.
   */
  readonly failure?: string | ((error: ApiError, args: Args) => string);
  /** Adds to each message what it is about: the user may have gone on to something else. */
  readonly about?: (args: Args, text: string) => string;
  /** Replaces `failure` when no answer came, so that the outcome is unknown. */
  readonly lostAnswer?: string;
  /** For trades: finds out what became of a lost answer. The effects of `before` stay until then. */
  readonly findOut?: (args: Args) => Promise<void>;

  /** Like `invalidates`, but refetched whatever the outcome. */
  readonly invalidatesAnyway?: readonly QueryKey[];
  /** Whether the mutation counts as running until its queries are refetched, though only for a few seconds. */
  readonly waits?: boolean;
}

/** A press whose question is open or being prepared. */
export interface Asked<Args> {
  readonly args: Args;
}

/** A press that later ones can join. */
export interface Press<Args, Answer> {
  readonly args: Args;
  readonly outcome: Promise<Answer>;
  isUnderWay: boolean;
  /** Whether another press may belong to the same double click, or come from a user who has not seen the answer yet. */
  isRecent: boolean;
  /** Keeps `isRecent` true for the time of another double click. */
  readonly stayRecent: () => void;
}

/**
 * A change of the service's state as a record: `useServiceMutation(record)` in components, `runMutation(record, args)`
 * elsewhere.
 */
export interface ServiceMutation<Args, Answer> extends Steps<Args, Answer> {
  /** Keys of both maps: `nameOf` what the mutation acts on. */
  readonly asked: Map<string, Asked<Args>>;
  readonly presses: Map<string, Press<Args, Answer>>;
}

export function defineMutation<Args = void, Answer = unknown>(
  steps: Steps<Args, Answer>,
): ServiceMutation<Args, Answer> {
  return { ...steps, asked: new Map(), presses: new Map() };
}
