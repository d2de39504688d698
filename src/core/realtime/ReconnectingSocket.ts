import { createStore } from '#base/createStore';
import { isObject, type JsonObject } from '#base/jsonText';
import type { UnixMs } from '#records/units';

/** Until the next try; the last one holds from then on. */
const WS_BACKOFF_SECONDS = [1, 2, 4, 8, 16, 30];
const LONGEST_LOGGED_TEXT = 200;

/** "closed" also while it waits to connect again; "error" when the service refuses the user and no timer tries again. */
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

interface SocketOptions {
  /** Where to connect, asked before every try; null when there is nobody to connect for. */
  readonly address: () => Promise<string | null>;
  readonly isRefusal: (close: CloseEvent) => boolean;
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
  #timer: ReturnType<typeof setTimeout> | undefined;

  constructor(options: SocketOptions) {
    this.#options = options;
  }

  /** Connects anew, also when it is connected already. */
  start(): void {
    this.#drop();
    this.#life = new AbortController();
    const { signal } = this.#life;
    window.addEventListener('online', () => this.#comeBack(), { signal });
    document.addEventListener('visibilitychange', () => this.#comeBack(), { signal });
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
  addHandler(handler: FrameHandler): () => void {
    this.#handlers.add(handler);
    return () => this.#handlers.delete(handler);
  }

  #drop(): void {
    this.#life.abort();
    clearTimeout(this.#timer);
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
    socket.addEventListener('open', () => this.#opened(), { signal });
    socket.addEventListener('message', ({ data }) => this.#receive(data), { signal });
    socket.addEventListener('close', (close) => this.#closed(close), { signal });
  }

  #opened(): void {
    this.#options.log?.info('[ws] open, ready state', this.#socket?.readyState);
    this.#report('open', { attempt: 0, lastConnectedAt: Date.now() });
    this.#options.onOpen?.();
  }

  #receive(data: unknown): void {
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

  #closed(close: CloseEvent): void {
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

  #comeBack(): void {
    const { state } = this.status.getState();
    const isRefusedForGood = state === 'error' && !this.#options.forgivesRefusal;
    if (document.visibilityState === 'hidden' || this.#socket || isRefusedForGood) return;
    this.#report(state, { attempt: 0 });
    this.#connectIn(0);
  }
}
