import type { IncomingMessage, ServerResponse } from 'node:http';
import type { Clock } from './clock';
import type { createApi } from './createApi';
import type { createControl } from './createControl';
import { type Page, Refusal, send } from './http';
import { ifChanged } from './ifChanged';
import type { Access } from './people/createAccess';
import { receiveCall } from './receiveCall';

interface Parts {
  readonly access: Access;
  readonly api: ReturnType<typeof createApi>;
  readonly control: ReturnType<typeof createControl> | null;
  readonly page: Page;
  readonly clientOrigin: string | undefined;
  /** Where the service says that it runs. */
  readonly origin: string;
  readonly now: Clock['now'];
  readonly print: (line: string) => void;
}

/** What a page cannot say of itself. Whoever puts the client online sends them too. */
const SAFETY = [
  // Another site could lay the page unseen under its own buttons.
  ['Content-Security-Policy', "frame-ancestors 'none'"],
  // A page that has opened ours could lead it elsewhere while somebody signs in.
  ['Cross-Origin-Opener-Policy', 'same-origin'],
  ['X-Content-Type-Options', 'nosniff'],
  // Some addresses have tokens in them.
  ['Referrer-Policy', 'strict-origin'],
] as const;

/** Takes every request to the part of the service that answers it. */
export function createListener({ access, api, control, page, clientOrigin, origin, now, print }: Parts) {
  /** A stranger's page can point its own name at this machine, and would then be on the origin of the service. */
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
    else await page(request, response);
  }

  return (request: IncomingMessage, response: ServerResponse): void => {
    for (const [name, value] of SAFETY) response.setHeader(name, value);
    // A browser repeats a call by itself when a connection that has served before is cut. Tests want to see the cut.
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
  // Browsers ask before nearly everything that is sent, and can remember the answer for two hours.
  response.setHeader('Access-Control-Max-Age', '7200');
  response.setHeader('Access-Control-Allow-Methods', 'GET, POST, PUT, PATCH, DELETE');
  response.setHeader(
    'Access-Control-Allow-Headers',
    'Authorization, Content-Type, If-None-Match, X-Recaptcha-Token, X-Recaptcha-Flavor',
  );
}
