/** What one operation of the service takes and answers; the table's key is its method and path. */
export interface Operation {
  readonly answer: unknown;
  readonly body?: unknown;
  readonly query?: object;
  /** Answered to anybody, and called without a token. */
  readonly bearer?: 'none';
}

/** The answer has no body (status 204). */
// biome-ignore lint/suspicious/noConfusingVoidType: a function that answers nothing is what this type is for
export type Empty = void;

/** The names in braces of a path: `/orders/{id}` has `id`. */
export type PathNames<Key> = Key extends `${string}{${infer Name}}${infer Rest}` ? Name | PathNames<Rest> : never;
