import { onUserChange } from '#base/onUserChange';

interface Copy {
  /** The service's name for this version. */
  readonly etag: string;
  readonly text: string;
}

const copies = new Map<string, Copy>();
onUserChange('copies of answers', () => copies.clear());

interface Asked extends RequestInit {
  readonly headers: Readonly<Record<string, string>>;
}

/**
 * `fetch` for a large answer that seldom changes: the service sends it only if it has changed. The copies are kept
 * here, since the browser's own outlive a sign-out.
 */
export async function fetchIfChanged(address: string, { headers, ...asked }: Asked): Promise<Response> {
  const copy = copies.get(address);
  const response = await fetch(address, {
    ...asked,
    headers: copy ? { ...headers, 'If-None-Match': copy.etag } : headers,
  });
  const { headers: about } = response;
  if (copy && response.status === 304) return new Response(copy.text, { headers: about });
  const etag = about.get('ETag');
  if (!response.ok || !etag) return response;
  const text = await response.text();
  copies.set(address, { etag, text });
  return new Response(text, { headers: about });
}
