import { randomBytes } from 'node:crypto';
import { once } from 'node:events';
import { createServer } from 'node:http';
import { createClock } from './clock';
import { createApi } from './createApi';
import { createControl } from './createControl';
import { createListener } from './createListener';
import { type Page, send } from './http';
import { createMail } from './mail';
import { createPeople } from './people/createPeople';
import { createTokens } from './people/createTokens';
import { PEOPLE } from './people/people';
import { createPrices } from './prices/createPrices';
import { authRoutes } from './routes/auth';
import { marketRoutes } from './routes/market';
import { profileRoutes } from './routes/profile';
import { systemRoutes } from './routes/system';
import { tradingRoutes } from './routes/trading';
import { openSockets } from './sockets';
import { createWorld } from './world/createWorld';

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
  /** Pages of this other origin may call the service too. */
  readonly clientOrigin?: string;
}

export interface Service {
  readonly origin: string;
  stop(): Promise<void>;
}

const noPage: Page = (_, response) => send(response, { status: 404, body: 'No page is served here' });

/** A small trading service of our own, all in memory, to try the client with and to test it. */
export async function startService({
  port = 0,
  host = '127.0.0.1',
  page = noPage,
  print = () => {},
  secret = randomBytes(32).toString('hex'),
  tokenSeconds = 15 * 60,
  control: isControlled = false,
  clientOrigin,
}: ServiceOptions = {}): Promise<Service> {
  const server = createServer();
  const clock = createClock();
  const people = createPeople();
  const tokens = createTokens(clock, secret, tokenSeconds);
  const prices = createPrices(clock.now);
  const userOf = async (token: string) => (await tokens.read('bearer', token))?.id ?? null;
  const sockets = openSockets(server, { prices, userOf });
  const traders = PEOPLE.filter(({ credentials }) => credentials.length > 0).map(({ profile }) => profile.id);
  const world = createWorld({ prices, traders, tell: sockets.tell });

  const api = createApi(
    {
      ...authRoutes(people, tokens, clock, createMail(print)),
      ...profileRoutes(people),
      ...systemRoutes,
      ...marketRoutes(prices),
      ...tradingRoutes(world),
    },
    print,
  );

  function reset(): void {
    for (const part of [clock, people, tokens, prices, sockets, world]) part.reset();
  }
  const control = isControlled ? createControl({ clock, people, tokens, prices, sockets, reset }) : null;

  server.on('request', createListener({ tokens, api, control, page, clientOrigin, print }));

  server.listen(port, host);
  await once(server, 'listening');
  const address = server.address();
  const realPort = typeof address === 'object' && address ? address.port : port;

  return {
    origin: `http://${host === '127.0.0.1' ? 'localhost' : host}:${realPort}`,
    stop: () =>
      new Promise((resolve) => {
        sockets.stop();
        world.stop();
        server.close(() => resolve());
        server.closeAllConnections();
      }),
  };
}
