/** What one operation of the service takes and answers; the table's key is its method and path. */
export interface Operation {
  readonly answer: unknown;
  readonly body?: unknown;
  /** A body that is sent as a form, because it holds a file. */
  readonly form?: object;
  readonly query?: object;
  /** Answered to anybody, and called without a token. */
  readonly bearer?: 'none';
}

/** The answer has no body (status 204), or is a file, which the client reads by itself. */
// biome-ignore lint/suspicious/noConfusingVoidType: a function that answers nothing is what this type is for
export type Empty = void;

/** The answer is JSON, but nothing in it is read. */
export type Unread = object;

/** The names in braces of a path: `/orders/{id}` has `id`. */
export type PathNames<Key> = Key extends `${string}{${infer Name}}${infer Rest}` ? Name | PathNames<Rest> : never;
