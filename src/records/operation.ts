/** Types of one operation: what is sent and what is answered. */
export interface Operation {
  readonly answer: unknown;
  readonly body?: unknown;
  /** Multipart form, for a body with a file. */
  readonly form?: object;
  readonly query?: object;
  /** Needs no sign-in, and is called without a token. */
  readonly bearer?: 'none';
}

/** The answer has no body (status 204) or is a file, which the client reads separately. */
// biome-ignore lint/suspicious/noConfusingVoidType: a function that answers nothing is what this type is for
export type Empty = void;

/** The answer is JSON, but the client reads nothing of it. */
export type Unread = object;

type Plain = string | number | boolean | null | undefined;

/** An answer as it arrives: a service in trouble leaves out lists and records that it has promised. */
export type Received<Answer> = Answer extends readonly unknown[]
  ? Answer
  : Answer extends object
    ? { readonly [Name in keyof Answer]: Answer[Name] | (Answer[Name] extends Plain ? never : undefined) }
    : Answer;

/** Names in braces in a path: "id" for `/orders/{id}`. */
export type PathNames<Key> = Key extends `${string}{${infer Name}}${infer Rest}` ? Name | PathNames<Rest> : never;
