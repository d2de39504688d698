import { buildQuery } from '#base/buildQuery';
import { withTimeLimit } from '#base/withTimeLimit';
import { readSignal } from '#core/http/abortableRead';
import { apiRequest, type RequestOptions } from '#core/http/apiRequest';
import type { PathNames, Received } from '#records/operation';
import type { OperationKey, Operations, PartOf } from '#records/operations';
import { isListOperation } from './isListOperation';
import { servicePath } from './servicePath';

/** The session's token. Without one the service refuses, and the user is sent to the sign-in page. */
export type Token = string | null;

type Named<Key extends OperationKey, Entry extends 'body' | 'query'> = [PartOf<Key, Entry>] extends [never]
  ? { readonly [E in Entry]?: never }
  : { readonly [E in Entry]: PartOf<Key, Entry> };

/** Arguments for a call of the operation, according to the table of operations. */
type CallInput<Key extends OperationKey> = Named<Key, 'body'> &
  Named<Key, 'query'> &
  ([PartOf<Key, 'bearer'>] extends [never] ? { readonly token: Token } : { readonly token?: never }) &
  ([PathNames<Key>] extends [never]
    ? { readonly path?: never }
    : { readonly path: Readonly<Record<PathNames<Key>, string>> }) &
  Pick<RequestOptions, 'signal' | 'keepalive' | 'keepsCopy' | 'headers'>;

/**
 * Applies to calls without a signal of their own, and includes the repetition with a renewed token. A read without an
 * answer would block its own polling for ever, and after a change the user has to learn that its outcome is unknown.
 */
const TIMEOUT_MS = 30_000;

/** Calls one operation of the service by its entry in the table: `callService('GET /profile', { token })`. */
export function callService<Key extends OperationKey>(
  key: Key,
  { token, path, query, body, ...options }: CallInput<Key>,
): Promise<Received<Operations[Key]['answer']>> {
  const [method] = key.split(' ');
  const address = servicePath(key, path) + (query ? buildQuery(query) : '');
  async function send(init: RequestOptions) {
    const answer = await apiRequest<Received<Operations[Key]['answer']>>(address, init, token);
    if (isListOperation(key) && !Array.isArray(answer)) throw new Error(`${key} has answered no list`);
    return answer;
  }
  const request = { method, ...(body === undefined ? {} : { body: JSON.stringify(body) }), ...options };
  if (options.signal) return send(request);
  return withTimeLimit(TIMEOUT_MS, (signal) => send({ ...request, signal }), readSignal());
}
