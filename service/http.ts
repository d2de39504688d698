import type { IncomingMessage, ServerResponse } from 'node:http';
import type { ErrorEnvelope } from '#records/errors';
import type { PathNames } from '#records/operation';
import type { OperationKey, Operations, PartOf } from '#records/operations';
import type { Language, Words } from './words';

/** A signed-in user, as the routes know them. */
export interface Caller {
  readonly id: string;
  /** The browser or phone where they have signed in. */
  readonly session: string;
  /** The tab there that calls: each signs out on its own. */
  readonly tab: string;
}

/** What a route is given: query and body as the table of operations has them, but query values arrive as text. */
export interface Call<Key extends OperationKey> {
  /** The one whose token came along; a route whose operation needs a token always has one. */
  readonly caller: [PartOf<Key, 'bearer'>] extends [never] ? Caller : null;
  readonly path: Readonly<Record<PathNames<Key>, string>>;
  readonly query: { readonly [Name in keyof PartOf<Key, 'query'>]: string };
  /** A form with files comes as a record too. */
  readonly body: PartOf<Key, 'body' | 'form'>;
  readonly say: Say;
  readonly request: IncomingMessage;
  /** For cookies. A route whose answer is no JSON (a file, a way elsewhere) ends it by itself. */
  readonly response: ServerResponse;
}

/** Chooses the language of the one who called. */
export type Say = (words: Words) => string;

export type Route<Key extends OperationKey> = (
  call: Call<Key>,
) => Operations[Key]['answer'] | Promise<Operations[Key]['answer']>;

/** Routes by operation; both sides take their types from the one table of operations. */
export type Routes = { readonly [Key in OperationKey]?: Route<Key> };

/** Answers a request that is not for the API: a page, a script, an image. */
export type Page = (request: IncomingMessage, response: ServerResponse) => unknown;

/** What goes back: a body is sent as JSON, or as it is when it is a text. */
export interface Answer {
  readonly status: number;
  readonly body?: unknown;
  readonly type?: string;
}

/** A refusal that a route throws. The body is sent as JSON, or as it is when it is a text. */
export class Refusal extends Error implements Answer {
  readonly status: number;
  readonly body: unknown;
  constructor(status: number, body: unknown) {
    super(`refused with ${status}`);
    this.status = status;
    this.body = body;
  }
}

/** One that people read too. */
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

/** The usual refusal: a code, the reason for people, and what the client needs to act on it. */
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
