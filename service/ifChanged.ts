import { createHash } from 'node:crypto';
import type { IncomingMessage, ServerResponse } from 'node:http';
import type { Answer } from './http';

/** Number of characters. Shorter answers are cheaper to send than to compare. */
const LEAST_LENGTH = 20_000;

/** Adds an ETag to a large answer, or answers 304 if the caller already has it. */
export function ifChanged(request: IncomingMessage, response: ServerResponse, answer: Answer): Answer {
  const text = answer.status === 200 && typeof answer.body === 'object' && JSON.stringify(answer.body);
  if (!text || text.length < LEAST_LENGTH || request.method !== 'GET') return answer;
  const etag = `"${createHash('sha1').update(text).digest('base64url')}"`;
  response.setHeader('ETag', etag);
  // A proxy that compresses answers marks their ETags as weak: W/"…".
  return request.headers['if-none-match']?.replace(/^W\//, '') === etag
    ? { status: 304 }
    : { status: 200, type: 'application/json', body: text };
}
