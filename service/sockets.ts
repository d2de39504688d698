import type { IncomingMessage, Server } from 'node:http';
import type { Duplex } from 'node:stream';
import { type WebSocket, WebSocketServer } from 'ws';
import { SOCKET_PING_MS } from '#records/sockets';
import type { Caller } from './http';
import { createMarketFeed } from './marketFeed';
import type { Prices } from './prices/createPrices';

export type SocketKind = 'private' | 'public';

export interface SocketsOptions {
  readonly prices: Prices;
  /** Owner of a token; null if it is not valid. */
  readonly callerOf: (token: string) => Promise<Caller | null>;
}

interface Client {
  readonly kind: SocketKind;
  /** User of a private socket. */
  readonly caller: Caller | null;
  /** Number of messages since the last ping. */
  messages: number;
  /** Whether messages are dropped in both directions although the connection is open. */
  isCutOff: boolean;
}

export type Sockets = ReturnType<typeof openSockets>;

const PATHS: ReadonlyMap<string, SocketKind> = new Map([
  ['/api/v1/ws', 'private'],
  ['/api/v1/ws/public', 'public'],
]);

/**
 * Messages allowed between two pings. A page that subscribes to all its channels again after a lost connection stays
 * far below.
 */
const MOST_MESSAGES = 1000;
const LONGEST_MESSAGE = 4096;

/** Opens both sockets of the service: the public one with market data, and the private one with a user's own events. */
export function openSockets(server: Server, { prices, callerOf }: SocketsOptions) {
  const gate = new WebSocketServer({ noServer: true, maxPayload: 2 ** 20 });
  const clients = new Map<WebSocket, Client>();
  const refused = new Set<SocketKind>();
  let tellsEvents = true;
  const feed = createMarketFeed(prices);

  function receive(socket: WebSocket, client: Client, text: string): void {
    if (client.isCutOff) return;
    client.messages++;
    if (text.length > LONGEST_MESSAGE) socket.close(1009, 'msg_too_large');
    else if (client.messages > MOST_MESSAGES) socket.close(1008, 'rate_exceeded');
    else if (client.kind === 'public') feed.hear(socket, text);
  }

  function accept(kind: SocketKind, socket: WebSocket, token: string | null, caller: Caller | null): void {
    const client: Client = { kind, caller, messages: 0, isCutOff: false };
    clients.set(socket, client);
    socket.on('message', (data) => receive(socket, client, String(data)));
    socket.on('close', () => {
      clients.delete(socket);
      feed.leave(socket);
    });
    // A broken frame closes the connection, and the handler above cleans up.
    socket.on('error', () => {});
    if (kind === 'private' && !token) socket.close(1008, 'token_missing');
    else if (kind === 'private' && !caller) socket.close(4003, 'token_refused');
  }

  server.on('upgrade', async (request: IncomingMessage, connection: Duplex, head: Buffer) => {
    const [path = '', query] = (request.url ?? '').split('?');
    const kind = PATHS.get(path);
    // Other paths can belong to other handlers, like the live reload of the development server.
    if (!kind) return;
    if (refused.has(kind)) {
      connection.end('HTTP/1.1 503 Service Unavailable\r\nConnection: close\r\n\r\n');
      return;
    }
    // The token is checked first, so that an open socket misses no event. The page may leave meanwhile.
    connection.on('error', () => {});
    const token = new URLSearchParams(query).get('token');
    const caller = token === null ? null : await callerOf(token);
    gate.handleUpgrade(request, connection, head, (socket) => accept(kind, socket, token, caller));
  });

  const pings = setInterval(() => {
    for (const [socket, client] of clients) {
      client.messages = 0;
      if (!client.isCutOff) socket.send('{"type":"ping"}');
    }
  }, SOCKET_PING_MS);

  function send(frame: object, isFor: (client: Client) => boolean): void {
    for (const [socket, client] of clients) if (!client.isCutOff && isFor(client)) socket.send(JSON.stringify(frame));
  }

  return {
    /** Sends an event to all pages on which a user is signed in. */
    tell(user: string, event: { readonly type: string }): void {
      if (!tellsEvents) return;
      send(event, ({ caller }) => caller?.id === user);
    },
    push(kind: SocketKind, frame: object): void {
      send(frame, (client) => client.kind === kind);
    },
    close(kind: SocketKind, code: number, reason = ''): void {
      for (const [socket, client] of clients) if (client.kind === kind) socket.close(code, reason);
    },
    /** Stops all traffic on open connections without closing them, like a lost network. */
    cutOff(kind: SocketKind): void {
      for (const [socket, client] of clients) {
        if (client.kind !== kind) continue;
        client.isCutOff = true;
        feed.leave(socket);
      }
    },
    /** Closes the private sockets of sessions that have ended. */
    closeEnded(counts: (caller: Caller) => boolean): void {
      for (const [socket, { caller }] of clients) if (caller && !counts(caller)) socket.close(4003, 'session_ended');
    },
    /** Refuses new connections, or accepts them again. */
    refuse(kind: SocketKind, refuse: boolean): void {
      if (refuse) refused.add(kind);
      else refused.delete(kind);
    },
    /** Whether events are sent at all. Without them, pages poll more often. */
    tellsEvents: (): boolean => tellsEvents,
    setTellsEvents: (tells: boolean): void => {
      tellsEvents = tells;
    },
    reset: (): void => {
      refused.clear();
      tellsEvents = true;
    },
    stop(): void {
      clearInterval(pings);
      feed.stop();
      for (const socket of clients.keys()) socket.terminate();
    },
  };
}
