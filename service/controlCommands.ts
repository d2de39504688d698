import type { UnixMs } from '#records/units';

type Socket = 'private' | 'public';

/** What a test can ask of the service, posted as JSON to `/control`. */
export type ControlCommand =
  /** The next `times` answers (1 when absent) of a path after `/api/v1`; a path may end in `*`. */
  | {
      readonly do: 'answer';
      readonly method: string;
      readonly path: string;
      readonly times?: number;
      readonly delayMs?: number;
      /** Without a status the real answer is made at once and given after the delay. */
      readonly status?: number;
      /** A text is sent as it is, anything else as JSON. */
      readonly body?: unknown;
      readonly type?: string;
      /** Cuts the connection instead of answering: `before` the route ran, or `after` it did its work. */
      readonly cut?: 'before' | 'after';
    }
  | { readonly do: 'setTokenLife'; readonly seconds: number }
  /** Ends every session of a user: their tokens and cookies are refused from now on. */
  | { readonly do: 'revoke'; readonly email: string }
  | { readonly do: 'moveClock'; readonly ms: number }
  | { readonly do: 'setPrice'; readonly symbol: string; readonly price: number }
  /** How long the exchange takes for a market order; 0 has it done with the answer. */
  | { readonly do: 'setFillTime'; readonly seconds: number }
  /** Whether the ready-made users' scanner goes on trading, which it does not in tests. */
  | { readonly do: 'setScanner'; readonly on: boolean }
  /** Whether the private sockets tell of events; the service says in its information whether they do. */
  | { readonly do: 'setRealtime'; readonly on: boolean }
  | { readonly do: 'push'; readonly socket: Socket; readonly frame: object }
  | { readonly do: 'closeSockets'; readonly socket: Socket; readonly code: number; readonly reason?: string }
  /** The open connections fall silent, and stay open. */
  | { readonly do: 'cutOffSockets'; readonly socket: Socket }
  | { readonly do: 'refuseSockets'; readonly socket: Socket; readonly refuse: boolean }
  /** Back to the state at start, prepared answers and log included; the clock goes on from `at`, or from now. */
  | { readonly do: 'reset'; readonly at?: UnixMs };

/** One entry of the list that `GET /control/log` answers, oldest first. */
export interface LoggedRequest {
  readonly at: UnixMs;
  readonly method: string;
  /** After `/api/v1`, with its query. */
  readonly path: string;
  /** The e-mail of the one whose token came along. */
  readonly user: string | null;
  readonly body: unknown;
  /** Null as long as there is no answer, and for good when the connection was cut. */
  readonly status: number | null;
}
