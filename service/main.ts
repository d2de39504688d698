import { randomBytes } from 'node:crypto';
import { once } from 'node:events';
import { createServer } from 'node:http';
import type { UnixMs } from '#records/units';
import { createClock } from './clock';
import { createApi } from './createApi';
import { createControl } from './createControl';
import { createListener } from './createListener';
import { type Page, send } from './http';
import { createMail } from './mail';
import { coinFigures } from './market/coinFigures';
import { createDetector } from './market/createDetector';
import { createNews } from './news/createNews';
import { createAccess } from './people/createAccess';
import { createPeople } from './people/createPeople';
import { signInPages } from './people/signInPages';
import { createPrices } from './prices/createPrices';
import { createPush } from './push';
import { accountRoutes } from './routes/account';
import { peopleRoutes } from './routes/people';
import { systemRoutes } from './routes/system';
import { watchingRoutes } from './routes/watching';
import { webhookDoor } from './routes/webhookDoor';
import { openSockets } from './sockets';
import { createWorld } from './world/createWorld';
import { signInNotice } from './world/notices/signInNotice';

export interface ServiceOptions {
  /** A free one is taken without it. */
  readonly port?: number;
  readonly host?: string;
  /** Answers everything that is neither the API, a socket nor the control address. */
  readonly page?: Page;
  /** Is given what a person at the terminal should know, line by line. */
  readonly print?: (line: string) => void;
  /** Signs the tokens. With the same secret, people stay signed in when the service starts again. */
  readonly secret?: string;
  readonly tokenSeconds?: number;
  /** Lets anybody who reaches the service change its course through `/control`. */
  readonly control?: boolean;
  /** Lets the ready-made users' bots trade on by themselves. */
  readonly scans?: boolean;
  /** Pages of this other origin may call the service too. */
  readonly clientOrigin?: string;
}

export interface Service {
  readonly origin: string;
  /** Makes the ready-made trader's past and the days of all pairs, so that the first look does not wait for that. */
  prepare(): Promise<void>;
  stop(): Promise<void>;
}

const noPage: Page = (_, response) => send(response, { status: 404, body: 'No page is served here' });

/** A small trading service of our own, all in memory, to try the client with and to test it. */
export async function startService({
  port = 0,
  host = '127.0.0.1',
  page = noPage,
  print: printLine = () => {},
  secret = randomBytes(32).toString('hex'),
  tokenSeconds = 15 * 60,
  control: isControlled = false,
  scans = false,
  clientOrigin,
}: ServiceOptions = {}): Promise<Service> {
  // People choose what stands in addresses and e-mails, and a terminal obeys some characters.
  const print = (line: string) => printLine(line.replace(/[^\P{Cc}\n]/gu, '�'));
  const server = createServer();
  // First of all, so that a port that is taken leaves nothing behind that goes on by itself.
  server.listen(port, host);
  await once(server, 'listening');
  const address = server.address();
  const realPort = typeof address === 'object' && address ? address.port : port;
  const origin = `http://${host === '127.0.0.1' ? 'localhost' : host}:${realPort}`;

  const clock = createClock();
  const people = createPeople();
  const pageOrigin = () => clientOrigin ?? origin;
  const sendMail = createMail(print, pageOrigin);
  const access = createAccess({ clock, people, sendMail, secret, tokenSeconds });
  const prices = createPrices(clock.now);
  const sockets = openSockets(server, { prices, callerOf: access.callerWith });
  access.sessions.onEnd(() => sockets.closeEnded(access.sessions.counts));
  const detector = createDetector(prices);
  const news = createNews(prices, pageOrigin);
  const world = createWorld({ prices, people, detector, news, tell: sockets.tell, sendPush: createPush(print), scans });

  access.onNewDevice((user, device) => {
    const { inbox } = world.of(user);
    inbox.add(signInNotice(device));
    inbox.advance();
  });

  const api = createApi(
    {
      ...systemRoutes(sockets),
      ...peopleRoutes({ access, world, prices, tell: sockets.tell, origin }),
      ...watchingRoutes({ world, prices, detector, news, sendMail }),
      ...accountRoutes(world, people, prices),
    },
    {
      languageOf: (caller) => (caller ? people.get(caller.id).preferences.language : 'id'),
      print,
      doors: {
        ...signInPages(access, clientOrigin),
        ...webhookDoor(access, world),
        'GET /api/apk-versi': () => ({ status: 200, body: { tersedia: false } }),
      },
    },
  );

  function reset(at?: UnixMs): void {
    clock.reset(at);
    for (const part of [people, access, prices, detector, news, sockets, world]) part.reset();
  }
  const control = isControlled ? createControl({ clock, access, prices, sockets, world, reset }) : null;

  server.on('request', createListener({ access, api, control, page, clientOrigin, origin, now: clock.now, print }));

  return {
    origin,
    async prepare() {
      await world.prepare();
      coinFigures(prices);
    },
    stop: () =>
      new Promise((resolve) => {
        sockets.stop();
        world.stop();
        server.close(() => resolve());
        server.closeAllConnections();
      }),
  };
}
