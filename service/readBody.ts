import type { IncomingMessage } from 'node:http';
import { isObject, parseJson } from '#base/jsonText';
import { Refusal } from './http';

const MEGABYTE = 1024 * 1024;
const MOST_BYTES = { text: MEGABYTE, files: 5 * MEGABYTE };

/** Reads a JSON or form body. Undefined if there is none. */
export async function readBody(request: IncomingMessage): Promise<unknown> {
  const type = request.headers['content-type'] ?? '';
  const hasFiles = type.startsWith('multipart/form-data');
  const most = hasFiles ? MOST_BYTES.files : MOST_BYTES.text;
  const chunks: Buffer[] = [];
  let size = 0;
  // Bodies that are too large are still read to the end: a client that is still sending would miss the answer.
  for await (const chunk of request) {
    size += chunk.length;
    if (size <= most) chunks.push(chunk);
  }
  if (size > most) throw new Refusal(413, { detail: 'The body is too large' });
  if (size === 0) return undefined;

  const content = Buffer.concat(chunks);
  if (hasFiles) return readForm(content, type);
  const text = content.toString('utf8');
  const body = parseJson(text);
  // Some programs send JSON with the content type of a form.
  if (type.startsWith('application/x-www-form-urlencoded') && !isObject(body)) {
    return Object.fromEntries(new URLSearchParams(text));
  }
  if (body === undefined) throw new Refusal(422, { detail: [{ loc: ['body'], msg: 'The body is no JSON' }] });
  return body;
}

async function readForm(content: Buffer, type: string): Promise<unknown> {
  try {
    return Object.fromEntries(
      await new Response(new Uint8Array(content), { headers: { 'Content-Type': type } }).formData(),
    );
  } catch {
    throw new Refusal(422, { detail: [{ loc: ['body'], msg: 'The form cannot be read' }] });
  }
}
