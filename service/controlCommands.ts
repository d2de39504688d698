import type { UnixMs } from '#records/units';

type Socket = 'private' | 'public';

/**
 * Commands with which tests steer the service, posted as JSON to `/control`. Nothing else happens between those of one
 * list.
 */
export type ControlCommand =
  /** Prepares the next `times` answers (1 if missing) for a path after `/api/v1`. The path may end in `*`. */
  | {
      readonly do: 'answer';
      readonly method: string;
      readonly path: string;
      readonly times?: number;
      readonly delayMs?: number;
      /** If missing, the route runs at once and its answer is sent after the delay. */
      readonly status?: number;
      /** Text is sent unchanged, anything else as JSON. */
      readonly body?: unknown;
      readonly type?: string;
      /** Cuts the connection instead of answering, `before` or `after` the route has run. */
      readonly cut?: 'before' | 'after';
    }
  | { readonly do: 'setTokenLife'; readonly seconds: number }
  /** Ends every session of a user: their tokens and cookies are refused from now on. */
  | { readonly do: 'revoke'; readonly email: string }
  | { readonly do: 'moveClock'; readonly ms: number }
  | { readonly do: 'setPrice'; readonly symbol: string; readonly price: number }
  /** Time that the exchange takes to fill a market order. With 0 it is filled before the answer. */
  | { readonly do: 'setFillTime'; readonly seconds: number }
  /** Whether the scanner of the ready-made users keeps trading. In tests it is off at the start. */
  | { readonly do: 'setScanner'; readonly on: boolean }
  /** Whether the private sockets send events. `GET /system/info` tells clients about it. */
  | { readonly do: 'setRealtime'; readonly on: boolean }
  | { readonly do: 'push'; readonly socket: Socket; readonly frame: object }
  | { readonly do: 'closeSockets'; readonly socket: Socket; readonly code: number; readonly reason?: string }
  /** Open connections stay open, but carry nothing any more. */
  | { readonly do: 'cutOffSockets'; readonly socket: Socket }
  | { readonly do: 'refuseSockets'; readonly socket: Socket; readonly refuse: boolean }
  /**
   * Restores the state at the start and clears prepared answers and the log. The clock runs on from `at`, or from the
   * real time.
   */
  | { readonly do: 'reset'; readonly at?: UnixMs };

/** Entry of `GET /control/log`, which lists requests oldest first. */
export interface LoggedRequest {
  readonly at: UnixMs;
  readonly method: string;
  /** The path after `/api/v1`, with its query. */
  readonly path: string;
  /** E-mail of the caller; null without a valid token. */
  readonly user: string | null;
  readonly body: unknown;
  /** Null until the answer is sent, and for good if the connection was cut. */
  readonly status: number | null;
}
