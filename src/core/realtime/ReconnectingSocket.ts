import { createStore } from '#base/createStore';
import { isRecent } from '#base/isRecent';
import { isObject, type JsonObject } from '#base/jsonText';
import type { Stop } from '#base/Stop';
import { SOCKET_PING_MS } from '#records/sockets';
import type { UnixMs } from '#records/units';

/** Pauses before each try to reconnect. The last one repeats. */
const WS_BACKOFF_SECONDS = [1, 2, 4, 8, 16, 30];
const LONGEST_LOGGED_TEXT = 200;
/** A network that is gone closes no connection, and a dead one looks like a quiet one. So it is checked this often. */
const LOOK_EVERY_MS = 5_000;
const TWO_PINGS_MISSED_MS = 2.5 * SOCKET_PING_MS;
const ONE_PING_MISSED_MS = 1.25 * SOCKET_PING_MS;

/**
 * "closed" includes the pauses before reconnecting. "error" means that the service refuses the user, and no timer tries
 * again.
 */
export type SocketState = 'closed' | 'connecting' | 'open' | 'error';

/** Shows whether a connection is healthy or keeps failing. */
export interface SocketDiag {
  readonly closeCode: number | null;
  readonly closeReason: string;
  /** Number of lost connections and failed tries since it was last open, or since the user came back to the page. */
  readonly attempt: number;
  readonly lastConnectedAt: UnixMs | null;
}

export interface SocketStatus {
  readonly state: SocketState;
  readonly diag: SocketDiag;
}

export type FrameHandler = (frame: JsonObject) => void;

type Close = Pick<CloseEvent, 'code' | 'reason' | 'wasClean'>;

/** Close event that a browser reports for a broken connection. */
const BROKEN_OFF: Close = { code: 1006, reason: '', wasClean: false };

interface SocketOptions {
  /** Address to connect to, read before every try; null if there is no user to connect. */
  readonly address: () => Promise<string | null>;
  readonly isRefusal: (close: Close) => boolean;
  /** Tries again after a refusal when the user comes back to the page. */
  readonly forgivesRefusal?: boolean;
  readonly onOpen?: () => void;
  readonly log?: Pick<Console, 'info' | 'warn'>;
}

/** Milliseconds until the next try. They vary, so that not all clients reconnect at once after an outage. */
function backoffMs(attempt: number): number {
  const seconds = WS_BACKOFF_SECONDS[attempt] ?? 30;
  return Math.round(seconds * 1000 * (0.8 + 0.4 * Math.random()));
}

function shown(data: unknown): string {
  if (typeof data !== 'string') return '<binary>';
  return data.length > LONGEST_LOGGED_TEXT ? `${data.slice(0, LONGEST_LOGGED_TEXT)}…` : data;
}

/** Keeps one connection to the service open from `start` to `stop`, whatever the network does. */
export class ReconnectingSocket {
  readonly status = createStore<SocketStatus>({ name: 'socket' }, () => ({
    state: 'closed',
    diag: { closeCode: null, closeReason: '', attempt: 0, lastConnectedAt: null },
  }));
  readonly #options: SocketOptions;
  readonly #handlers = new Set<FrameHandler>();
  /** Aborts with `stop` and with each new `start`, so that nothing of an earlier run acts on a later one. */
  #life = new AbortController();
  #socket: WebSocket | null = null;
  /** Aborts with the socket, so that late events of a lost one are ignored. */
  #line = new AbortController();
  /** Time of the service's last message, or of the start of the connection. */
  #lastMessageAt: UnixMs = 0;
  #watch: ReturnType<typeof setInterval> | undefined;
  #timer: ReturnType<typeof setTimeout> | undefined;

  constructor(options: SocketOptions) {
    this.#options = options;
  }

  /** Connects. An existing connection is replaced. */
  start(): void {
    this.#drop();
    this.#life = new AbortController();
    const { signal } = this.#life;
    window.addEventListener('online', () => this.#changeNetwork(), { signal });
    document.addEventListener('visibilitychange', () => this.#comeBack(), { signal });
    this.#watch = setInterval(() => this.#loseWhenSilentFor(TWO_PINGS_MISSED_MS), LOOK_EVERY_MS);
    this.#connectIn(0);
  }

  stop(): void {
    this.#drop();
    this.status.setState(this.status.getInitialState());
  }

  /** False if the connection is not open. The message is then dropped, and not sent later. */
  send(message: object): boolean {
    if (this.#socket?.readyState !== WebSocket.OPEN) return false;
    this.#socket.send(JSON.stringify(message));
    return true;
  }

  /** Calls the handler with every frame but the pings, until the returned function is called. */
  addHandler(handler: FrameHandler): Stop {
    this.#handlers.add(handler);
    return () => this.#handlers.delete(handler);
  }

  #drop(): void {
    this.#life.abort();
    clearInterval(this.#watch);
    clearTimeout(this.#timer);
    this.#hangUp();
  }

  #hangUp(): void {
    this.#line.abort();
    this.#socket?.close();
    this.#socket = null;
  }

  #report(state: SocketState, diag: Partial<SocketDiag> = {}): void {
    this.status.setState((before) => ({ state, diag: { ...before.diag, ...diag } }));
  }

  #connectIn(ms: number): void {
    clearTimeout(this.#timer);
    this.#timer = setTimeout(() => this.#connect(), ms);
  }

  async #connect(): Promise<void> {
    const { signal } = this.#life;
    const address = await this.#options.address();
    // Reading the address may have taken a while, and the session may have changed.
    if (signal.aborted || this.#socket) return;
    if (address === null) {
      this.#report('error');
      return;
    }
    this.#report('connecting');
    const socket = new WebSocket(address);
    this.#socket = socket;
    this.#lastMessageAt = Date.now();
    this.#line = new AbortController();
    const line = { signal: this.#line.signal };
    socket.addEventListener('open', () => this.#opened(), line);
    socket.addEventListener('message', ({ data }) => this.#receive(data), line);
    socket.addEventListener('close', (close) => this.#closed(close), line);
  }

  #opened(): void {
    this.#lastMessageAt = Date.now();
    this.#options.log?.info('[ws] open, ready state', this.#socket?.readyState);
    this.#report('open', { attempt: 0, lastConnectedAt: Date.now() });
    this.#options.onOpen?.();
  }

  #receive(data: unknown): void {
    this.#lastMessageAt = Date.now();
    const frame = this.#parse(data);
    if (frame?.type === 'ping') this.send({ type: 'pong' });
    else if (frame) this.#handOut(frame);
  }

  #parse(data: unknown): JsonObject | null {
    try {
      const frame: unknown = JSON.parse(String(data));
      return isObject(frame) ? frame : null;
    } catch (error) {
      this.#options.log?.warn('[ws] dropped a frame:', error, shown(data));
      return null;
    }
  }

  #handOut(frame: JsonObject): void {
    for (const handler of this.#handlers) {
      try {
        handler(frame);
      } catch (error) {
        // The other handlers still get the frame.
        console.error('[ws] a frame was not handled:', error);
      }
    }
  }

  #closed(close: Close): void {
    const { code, reason, wasClean } = close;
    this.#socket = null;
    this.#options.log?.info(`[ws] closed, ${wasClean ? 'clean' : 'not clean'}:`, code, reason || '(none)');
    if (this.#options.isRefusal(close)) {
      this.#options.log?.warn('[ws] refused, the user has to sign in again');
      this.#report('error', { closeCode: code, closeReason: reason });
      return;
    }
    const { attempt } = this.status.getState().diag;
    this.#report('closed', { closeCode: code, closeReason: reason, attempt: attempt + 1 });
    this.#connectIn(backoffMs(attempt));
  }

  #lose(): void {
    if (!this.#socket) return;
    this.#hangUp();
    this.#closed(BROKEN_OFF);
  }

  #loseWhenSilentFor(ms: number): void {
    if (!isRecent(this.#lastMessageAt, ms)) this.#lose();
  }

  /** A connection over the last network may be dead without an event. */
  #changeNetwork(): void {
    this.#lose();
    this.#comeBack();
  }

  #comeBack(): void {
    if (document.visibilityState === 'hidden') return;
    // The user is looking at the page, so one missed ping is enough.
    this.#loseWhenSilentFor(ONE_PING_MISSED_MS);
    const { state } = this.status.getState();
    const isRefusedForGood = state === 'error' && !this.#options.forgivesRefusal;
    if (this.#socket || isRefusedForGood) return;
    this.#report(state, { attempt: 0 });
    this.#connectIn(0);
  }
}
