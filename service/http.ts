import type { IncomingMessage, ServerResponse } from 'node:http';
import type { ErrorEnvelope } from '#records/errors';
import type { PathNames } from '#records/operation';
import type { OperationKey, Operations, PartOf } from '#records/operations';
import type { Language } from '#records/profile';
import type { Words } from './words';

/** A signed-in user, and where the call comes from. */
export interface Caller {
  readonly id: string;
  /** Id of the browser or phone on which they are signed in. */
  readonly session: string;
  /** Id of the calling tab. Tabs sign out separately. */
  readonly tab: string;
}

/** Parameters of a route, with the types of the table of operations. Query values are text. */
export interface Call<Key extends OperationKey> {
  /** Owner of the token. Typed as null for operations that need none. */
  readonly caller: [PartOf<Key, 'bearer'>] extends [never] ? Caller : null;
  readonly path: Readonly<Record<PathNames<Key>, string>>;
  readonly query: { readonly [Name in keyof PartOf<Key, 'query'>]: string };
  /** A form with files arrives as an object too. */
  readonly body: PartOf<Key, 'body' | 'form'>;
  readonly say: Say;
  readonly request: IncomingMessage;
  /** For setting cookies. A route that answers with a file or a redirect ends the response by itself. */
  readonly response: ServerResponse;
}

/** Picks the text in the caller's language. */
export type Say = (words: Words) => string;

export type Route<Key extends OperationKey> = (
  call: Call<Key>,
) => Operations[Key]['answer'] | Promise<Operations[Key]['answer']>;

/** Routes by operation. The client's calls take their types from the same table. */
export type Routes = { readonly [Key in OperationKey]?: Route<Key> };

/** Answers a request that is not for the API: a page, a script, an image. */
export type Page = (request: IncomingMessage, response: ServerResponse) => unknown;

/** Answer to a request. Text is sent unchanged, any other body as JSON. */
export interface Answer {
  readonly status: number;
  readonly body?: unknown;
  readonly type?: string;
}

/** Thrown by a route to refuse a call. */
export class Refusal extends Error implements Answer {
  readonly status: number;
  readonly body: unknown;
  constructor(status: number, body: unknown) {
    super(`refused with ${status}`);
    this.status = status;
    this.body = body;
  }
}

/** A refusal with a reason for the user, in their language. */
export class SpokenRefusal extends Refusal {
  readonly reason: Words;
  readonly #bodyWith: (reason: string) => unknown;
  constructor(status: number, reason: Words, bodyWith: (reason: string) => unknown) {
    super(status, bodyWith(reason.id));
    this.reason = reason;
    this.#bodyWith = bodyWith;
  }
  in(language: Language): Answer {
    return { status: this.status, body: this.#bodyWith(this.reason[language]) };
  }
}

const NO_WORDS: Words = { id: '', en: '' };

/** The usual refusal: a code, a reason for the user, and details that the client needs. */
export const refuse = (status: number, code: string, reason = NO_WORDS, details: object = {}): SpokenRefusal =>
  new SpokenRefusal(status, reason, (message): ErrorEnvelope => ({ detail: { error: { code, message, details } } }));

export function send(response: ServerResponse, { status, body, type }: Answer): void {
  response.statusCode = status;
  if (body === undefined) {
    response.end();
    return;
  }
  const isText = typeof body === 'string';
  response.setHeader('Content-Type', type ?? (isText ? 'text/plain; charset=utf-8' : 'application/json'));
  response.end(isText ? body : JSON.stringify(body));
}
