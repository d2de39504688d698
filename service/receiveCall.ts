import type { IncomingMessage, ServerResponse } from 'node:http';
import type { Caller } from './http';
import type { Access } from './people/createAccess';
import { readBody } from './readBody';

const API_PATH = '/api/v1';

/** A request with its body, query and caller. */
export interface ReceivedCall {
  readonly method: string;
  /** The address after `/api/v1`. For requests outside of it, the whole address. */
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
  access: Access,
): Promise<ReceivedCall> {
  const { method = 'GET', url = '' } = request;
  const address = url.startsWith(`${API_PATH}/`) ? url.slice(API_PATH.length) : url;
  const [path = '', query = ''] = address.split('?');
  return {
    method,
    address,
    path,
    query: Object.fromEntries(new URLSearchParams(query)),
    body: await readBody(request),
    caller: await access.callerOf(request),
    request,
    response,
  };
}
