import { buildQuery } from '#base/buildQuery';
import { apiRequest } from '#core/http/apiRequest';
import type { PathNames } from '#records/operation';
import type { OperationKey, Operations, PartOf } from '#records/operations';

/** The session's token; without one the service refuses and the user is sent to the sign-in page. */
export type Token = string | null;

type Named<Key extends OperationKey, Entry extends 'body' | 'query'> = [PartOf<Key, Entry>] extends [never]
  ? { readonly [E in Entry]?: never }
  : { readonly [E in Entry]: PartOf<Key, Entry> };

/** What a call of the operation needs, as the table of operations says. */
export type CallInput<Key extends OperationKey> = Named<Key, 'body'> &
  Named<Key, 'query'> &
  ([PartOf<Key, 'bearer'>] extends [never] ? { readonly token: Token } : { readonly token?: never }) &
  ([PathNames<Key>] extends [never]
    ? { readonly path?: never }
    : { readonly path: Readonly<Record<PathNames<Key>, string>> }) & {
    readonly signal?: AbortSignal;
  };

/** Calls one operation of the service by its entry in the table: `callService('GET /profile', { token })`. */
export function callService<Key extends OperationKey>(
  key: Key,
  { token, path, query, body, signal }: CallInput<Key>,
): Promise<Operations[Key]['answer']> {
  const [method, template = ''] = key.split(' ');
  const names: Readonly<Record<string, string>> = path ?? {};
  const filled = template.replace(/\{(\w+)\}/g, (_, name: string) => encodeURIComponent(names[name] ?? ''));
  return apiRequest(
    `/api/v1${filled}${query ? buildQuery(query) : ''}`,
    { method, ...(body === undefined ? {} : { body: JSON.stringify(body) }), ...(signal ? { signal } : {}) },
    token,
  );
}
