import type { IncomingMessage, ServerResponse } from 'node:http';
import type { Clock } from './clock';
import type { createApi } from './createApi';
import type { createControl } from './createControl';
import { type Page, Refusal, send } from './http';
import { ifChanged } from './ifChanged';
import { choicePage } from './people/choicePage';
import type { Access } from './people/createAccess';
import { receiveCall } from './receiveCall';

interface Parts {
  readonly access: Access;
  readonly api: ReturnType<typeof createApi>;
  readonly control: ReturnType<typeof createControl> | null;
  readonly page: Page;
  readonly clientOrigin: string | undefined;
  /** The service's own origin. */
  readonly origin: string;
  readonly now: Clock['now'];
  readonly print: (line: string) => void;
}

/** Security headers that a page can't set for itself. A server that hosts the client has to send them too. */
const SAFETY = [
  // Another site could load the page in an invisible frame and lead the user's clicks to it.
  ['Content-Security-Policy', "frame-ancestors 'none'"],
  // A page that has opened ours could navigate it elsewhere while the user signs in.
  ['Cross-Origin-Opener-Policy', 'same-origin'],
  ['X-Content-Type-Options', 'nosniff'],
  // Some addresses contain tokens.
  ['Referrer-Policy', 'strict-origin'],
] as const;

/** Pages like `/en/help/`, to which the client links. None of its own pages ends with a slash. */
const WEBSITE = /^\/[^?]+\/(\?|$)/;

/** Passes each request to the API, the control address or the page. */
export function createListener({ access, api, control, page, clientOrigin, origin, now, print }: Parts) {
  /**
   * Host names under which the service answers. Another site could point its own name at this machine, and its pages
   * would then share the service's origin.
   */
  const names = ['127.0.0.1', ...[origin, clientOrigin].flatMap((each) => (each ? new URL(each).hostname : []))];
  const isOwnName = (host = '') => names.includes(host.replace(/:\d+$/, ''));

  async function serveApi(request: IncomingMessage, response: ServerResponse): Promise<void> {
    if (clientOrigin && request.headers.origin === clientOrigin) allowOrigin(response, clientOrigin);
    if (request.method === 'OPTIONS') return send(response, { status: 204 });
    const call = await receiveCall(request, response, access);
    const answer = control ? await control.answer(call, () => api(call)) : await api(call);
    if (response.writableEnded) return;
    response.setHeader('Date', new Date(now()).toUTCString());
    if (answer) send(response, ifChanged(request, response, answer));
    else request.socket.destroy();
  }

  async function serve(request: IncomingMessage, response: ServerResponse): Promise<void> {
    const { url = '', headers } = request;
    if (!isOwnName(headers.host)) throw new Refusal(421, `This service answers only as ${names.join(' or ')}`);
    if (url.startsWith('/api/')) await serveApi(request, response);
    else if (control && url.startsWith('/control')) await control.serve(request, response);
    else if (WEBSITE.test(url)) send(response, choicePage('Your website', `It has the page ${url}.`, []));
    else await page(request, response);
  }

  return (request: IncomingMessage, response: ServerResponse): void => {
    for (const [name, value] of SAFETY) response.setHeader(name, value);
    // If a reused connection is cut, the browser silently repeats the request. Tests need to see the cut.
    if (control) response.setHeader('Connection', 'close');
    serve(request, response).catch((error) => {
      if (error instanceof Refusal) return send(response, error);
      print(`${request.method} ${request.url} failed: ${error}`);
      response.destroy();
    });
  };
}

function allowOrigin(response: ServerResponse, origin: string): void {
  response.setHeader('Access-Control-Allow-Origin', origin);
  response.setHeader('Access-Control-Allow-Credentials', 'true');
  response.setHeader('Access-Control-Expose-Headers', 'Date, ETag');
  // Browsers send a preflight request before almost every call. They can cache its answer for two hours.
  response.setHeader('Access-Control-Max-Age', '7200');
  response.setHeader('Access-Control-Allow-Methods', 'GET, POST, PUT, PATCH, DELETE');
  response.setHeader(
    'Access-Control-Allow-Headers',
    'Authorization, Content-Type, If-None-Match, X-Recaptcha-Token, X-Recaptcha-Flavor',
  );
}
