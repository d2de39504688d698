import { withTimeLimit } from '#base/withTimeLimit';
import { bearer, httpFetch } from '#core/http/httpFetch';
import { withSession } from '#core/http/withSession';
import type { PathNames } from '#records/operation';
import type { OperationKey, Operations, PartOf } from '#records/operations';
import type { Token } from './callService';
import { servicePath } from './servicePath';

type UploadKey = { [Key in OperationKey]: [PartOf<Key, 'form'>] extends [never] ? never : Key }[OperationKey];

interface Upload<Key extends UploadKey> {
  readonly token: Token;
  readonly path: Readonly<Record<PathNames<Key>, string>>;
  readonly form: PartOf<Key, 'form'>;
}

/** On a slow phone the largest files take more than half a minute. */
const TIMEOUT_MS = 120_000;

/** Sends a form with a file, without its empty fields. `unnamed` is the name for a file that has none. */
export function uploadToService<Key extends UploadKey>(
  key: Key,
  { token, path, form }: Upload<Key>,
  unnamed = 'file',
): Promise<Operations[Key]['answer']> {
  const fields: Readonly<Record<string, File | string | undefined>> = form;
  const data = new FormData();
  for (const [name, value] of Object.entries(fields)) {
    if (value instanceof File) data.append(name, value, value.name || unnamed);
    else if (value) data.append(name, value);
  }
  return withTimeLimit(TIMEOUT_MS, (signal) =>
    withSession(token, (bearerToken) =>
      // The browser sets the content type, since only it knows the boundary between the parts.
      httpFetch(servicePath(key, path), { method: 'POST', headers: bearer(bearerToken), body: data, signal }),
    ),
  );
}
