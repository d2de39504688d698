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
  /** If missing, any free port. */
  readonly port?: number;
  readonly host?: string;
  /** Answers everything that is neither the API, a socket nor the control address. */
  readonly page?: Page;
  /** Gets each message for the terminal: e-mails, pushes and errors. */
  readonly print?: (line: string) => void;
  /** Signs the tokens. With the same secret, users stay signed in after a restart. */
  readonly secret?: string;
  readonly tokenSeconds?: number;
  /** Opens `/control`, through which anybody who reaches the service can steer it. */
  readonly control?: boolean;
  /** Keeps the scanner of the ready-made users trading. */
  readonly scans?: boolean;
  /** Pages of this other origin may call the service too. */
  readonly clientOrigin?: string;
}

export interface Service {
  readonly origin: string;
  /** Calculates the ready-made trader's past and the days of all pairs, so that the first request doesn't have to. */
  prepare(): Promise<void>;
  stop(): Promise<void>;
}

const noPage: Page = (_, response) => send(response, { status: 404, body: 'No page is served here' });

/** Starts a small trading service, kept in memory, for trying and testing the client. */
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
  // Printed texts can come from users, and terminals execute some control characters.
  const print = (line: string) => printLine(line.replace(/[^\P{Cc}\n]/gu, '�'));
  const server = createServer();
  // Listens before anything else starts, so that a taken port leaves no timers behind.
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
