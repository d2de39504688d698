import type { IncomingMessage, ServerResponse } from 'node:http';
import type { Caller } from './http';
import type { Tokens } from './people/createTokens';
import { readBody } from './readBody';

const API_PATH = '/api/v1';

/** A call as it arrived. */
export interface ReceivedCall {
  readonly method: string;
  /** What stands after `/api/v1`, or the whole address of a call that goes elsewhere. */
  readonly address: string;
  /** The address without its query. */
  readonly path: string;
  readonly query: { readonly [name: string]: string };
  readonly body: unknown;
  readonly caller: Caller | null;
  readonly request: IncomingMessage;
  readonly response: ServerResponse;
}

export async function receiveCall(
  request: IncomingMessage,
  response: ServerResponse,
  tokens: Tokens,
): Promise<ReceivedCall> {
  const { method = 'GET', url = '', headers } = request;
  const address = url.startsWith(`${API_PATH}/`) ? url.slice(API_PATH.length) : url;
  const [path = '', query = ''] = address.split('?');
  const token = /^Bearer (.+)$/.exec(headers.authorization ?? '')?.[1];
  return {
    method,
    address,
    path,
    query: Object.fromEntries(new URLSearchParams(query)),
    body: await readBody(request),
    caller: token ? await tokens.read('bearer', token) : null,
    request,
    response,
  };
}
