import { createStore } from '#base/createStore';
import { isRecent } from '#base/isRecent';
import { isObject, type JsonObject } from '#base/jsonText';
import type { Stop } from '#base/Stop';
import { SOCKET_PING_MS } from '#records/sockets';
import type { UnixMs } from '#records/units';

/** Until the next try; the last one holds from then on. */
const WS_BACKOFF_SECONDS = [1, 2, 4, 8, 16, 30];
const LONGEST_LOGGED_TEXT = 200;
/** A network that has gone away closes nothing: a dead connection looks like one on which nothing happens. */
const LOOK_EVERY_MS = 5_000;
const TWO_PINGS_MISSED_MS = 2.5 * SOCKET_PING_MS;
const ONE_PING_MISSED_MS = 1.25 * SOCKET_PING_MS;

/**
 * "closed" also while it waits to connect again; "error" when the service refuses the user and no timer tries again.
 */
export type SocketState = 'closed' | 'connecting' | 'open' | 'error';

/** Tells a healthy connection from one that keeps failing. */
export interface SocketDiag {
  readonly closeCode: number | null;
  readonly closeReason: string;
  /** How often it has tried to connect again since it was last open. */
  readonly attempt: number;
  readonly lastConnectedAt: UnixMs | null;
}

export interface SocketStatus {
  readonly state: SocketState;
  readonly diag: SocketDiag;
}

export type FrameHandler = (frame: JsonObject) => void;

type Close = Pick<CloseEvent, 'code' | 'reason' | 'wasClean'>;

/** What a browser reports of a connection that broke off. */
const BROKEN_OFF: Close = { code: 1006, reason: '', wasClean: false };

interface SocketOptions {
  /** Where to connect, asked before every try; null when there is nobody to connect for. */
  readonly address: () => Promise<string | null>;
  readonly isRefusal: (close: Close) => boolean;
  /** A user who comes back to the page gets another try after a refusal. */
  readonly forgivesRefusal?: boolean;
  readonly onOpen?: () => void;
  /** Hears how the connection fares. */
  readonly log?: Pick<Console, 'info' | 'warn'>;
}

/** Spread out, so that not everybody comes at once when the service is back. */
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
  /** Ends with `stop`; nothing of an earlier life acts on a later one. */
  #life = new AbortController();
  #socket: WebSocket | null = null;
  /** Ends with the socket: what a lost one still has to say comes too late. */
  #line = new AbortController();
  /** When the service last gave a sign of life, or the socket began to wait for the first one. */
  #heardAt: UnixMs = 0;
  #watch: ReturnType<typeof setInterval> | undefined;
  #timer: ReturnType<typeof setTimeout> | undefined;

  constructor(options: SocketOptions) {
    this.#options = options;
  }

  /** Connects anew, also when it is connected already. */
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

  /** False when it is not open: nothing was sent then, and nothing will be later. */
  send(message: object): boolean {
    if (this.#socket?.readyState !== WebSocket.OPEN) return false;
    this.#socket.send(JSON.stringify(message));
    return true;
  }

  /** The handler gets every frame but the pings, until the answered function is called. */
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
    // Asking may have taken a while, and have changed the session.
    if (signal.aborted || this.#socket) return;
    if (address === null) {
      this.#report('error');
      return;
    }
    this.#report('connecting');
    const socket = new WebSocket(address);
    this.#socket = socket;
    this.#heardAt = Date.now();
    this.#line = new AbortController();
    const line = { signal: this.#line.signal };
    socket.addEventListener('open', () => this.#opened(), line);
    socket.addEventListener('message', ({ data }) => this.#receive(data), line);
    socket.addEventListener('close', (close) => this.#closed(close), line);
  }

  #opened(): void {
    this.#heardAt = Date.now();
    this.#options.log?.info('[ws] open, ready state', this.#socket?.readyState);
    this.#report('open', { attempt: 0, lastConnectedAt: Date.now() });
    this.#options.onOpen?.();
  }

  #receive(data: unknown): void {
    this.#heardAt = Date.now();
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
        // The others still get the frame.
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
    if (!isRecent(this.#heardAt, ms)) this.#lose();
  }

  /** What was connected over the last network may be dead without a word. */
  #changeNetwork(): void {
    this.#lose();
    this.#comeBack();
  }

  #comeBack(): void {
    if (document.visibilityState === 'hidden') return;
    // Somebody looks now, so the first doubt is enough.
    this.#loseWhenSilentFor(ONE_PING_MISSED_MS);
    const { state } = this.status.getState();
    const isRefusedForGood = state === 'error' && !this.#options.forgivesRefusal;
    if (this.#socket || isRefusedForGood) return;
    this.#report(state, { attempt: 0 });
    this.#connectIn(0);
  }
}
