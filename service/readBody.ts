import type { IncomingMessage } from 'node:http';
import { parseJson } from '#base/jsonText';
import { Refusal } from './http';

const MOST_BYTES = 1024 * 1024;

/** A body sent as JSON or as a form, or nothing when there is none. */
export async function readBody(request: IncomingMessage): Promise<unknown> {
  const chunks: Buffer[] = [];
  let size = 0;
  // One that is too large is read to its end all the same: a client that is still sending would not hear the answer.
  for await (const chunk of request) {
    size += chunk.length;
    if (size <= MOST_BYTES) chunks.push(chunk);
  }
  if (size > MOST_BYTES) throw new Refusal(413, { detail: 'The body is too large' });
  if (size === 0) return undefined;

  const text = Buffer.concat(chunks).toString('utf8');
  if (request.headers['content-type']?.startsWith('application/x-www-form-urlencoded')) {
    return Object.fromEntries(new URLSearchParams(text));
  }
  const body = parseJson(text);
  if (body === undefined) throw new Refusal(422, { detail: [{ loc: ['body'], msg: 'The body is no JSON' }] });
  return body;
}
