/*
 * Stands between the listener and the API so that tests can change what the service does. `serve`
 * takes commands and carries them out on the clock, sessions, prices, sockets and world, or queues
 * prepared answers. `answer` wraps each API call that it is given: it logs the call, uses up a
 * matching prepared answer, and runs the real route where none replaces it. Both share the log and
 * the queue, which live in memory until a reset.
 */
import type { IncomingMessage, ServerResponse } from 'node:http';
import { setTimeout as wait } from 'node:timers/promises';
import { isObject } from '#base/jsonText';
import type { UnixMs } from '#records/units';
import type { Clock } from './clock';
import type { ControlCommand, LoggedRequest } from './controlCommands';
import { type Answer, Refusal, send } from './http';
import type { Access } from './people/createAccess';
import type { Prices } from './prices/createPrices';
import { findPair } from './prices/pairs';
import { readBody } from './readBody';
import type { ReceivedCall } from './receiveCall';
import type { Sockets } from './sockets';
import type { World } from './world/createWorld';

interface Controlled {
  readonly clock: Clock;
  readonly access: Access;
  readonly prices: Prices;
  readonly sockets: Sockets;
  readonly world: World;
  reset(at?: UnixMs): void;
}

type PreparedAnswer = Extract<ControlCommand, { readonly do: 'answer' }>;

/** Lets tests steer the service through `/control` and read the requests that it got. */
export function createControl({ clock, access, prices, sockets, world, reset }: Controlled) {
  const { people, tokens, sessions } = access;
  let log: LoggedRequest[] = [];
  // In the order of posting. Used-up entries stay with `timesLeft` 0 and are passed over until a
  // reset.
  let prepared: { readonly answer: PreparedAnswer; timesLeft: number }[] = [];

  function takePrepared({ method, path }: ReceivedCall): PreparedAnswer | undefined {
    const found = prepared.find(
      ({ answer, timesLeft }) => timesLeft > 0 && answer.method === method && isPathOf(answer.path, path),
    );
    if (found) found.timesLeft -= 1;
    return found?.answer;
  }

  /** Returns the prepared answer of a call, or else the real one. Null if the connection is to be cut. */
  async function answer(call: ReceivedCall, really: () => Promise<Answer>): Promise<Answer | null> {
    const entry: Omit<LoggedRequest, 'status'> & { status: number | null } = {
      at: clock.now(),
      method: call.method,
      path: call.address,
      user: call.caller && people.get(call.caller.id).profile.email,
      body: call.body,
      status: null,
    };
    // Logged before the answer, so that a waiting call is already visible. The log holds this same
    // object, into which the status is written later.
    log.push(entry);
    const { status, body, type, cut, delayMs = 0 } = takePrepared(call) ?? {};
    const isReal = status === undefined && cut !== 'before';
    // The 0 is never sent: it arises only with `cut: 'before'`, for which null is returned below.
    const given = isReal ? await really() : { status: status ?? 0, body, ...(type ? { type } : {}) };
    // With `ref: false`, a long delay doesn't keep the process from ending.
    if (delayMs > 0) await wait(delayMs, undefined, { ref: false });
    if (cut) return null;
    entry.status = given.status;
    return given;
  }

  function execute(command: ControlCommand): void {
    switch (command.do) {
      case 'answer':
        prepared.push({ answer: command, timesLeft: command.times ?? 1 });
        break;
      case 'setTokenLife':
        tokens.setBearerSeconds(command.seconds);
        break;
      case 'revoke':
        sessions.endAll(known(people.findByEmail(command.email), command.email).profile.id);
        break;
      case 'moveClock':
        clock.move(command.ms);
        break;
      case 'setPrice':
        prices.setPrice(known(findPair(command.symbol), command.symbol), command.price);
        break;
      case 'setFillTime':
        world.setFillSeconds(command.seconds);
        break;
      case 'setScanner':
        world.setScans(command.on);
        break;
      case 'setRealtime':
        sockets.setTellsEvents(command.on);
        break;
      case 'push':
        sockets.push(command.socket, command.frame);
        break;
      case 'closeSockets':
        sockets.close(command.socket, command.code, command.reason);
        break;
      case 'cutOffSockets':
        sockets.cutOff(command.socket);
        break;
      case 'refuseSockets':
        sockets.refuse(command.socket, command.refuse);
        break;
      case 'reset':
        // A call still waiting at this moment writes its status into an entry that is no longer in
        // the log.
        log = [];
        prepared = [];
        reset(command.at);
        break;
      default:
        throw new Refusal(400, 'No such command');
    }
  }

  /** Serves `/control` and `/control/log`. */
  async function serve(request: IncomingMessage, response: ServerResponse): Promise<void> {
    if (!isFromHere(request)) throw new Refusal(403, 'Only this machine has control, and pages of this service');
    if (request.method === 'GET' && request.url === '/control/log') return send(response, { status: 200, body: log });
    // `flat` accepts both a single command and a list.
    const commands = [await readBody(request)].flat();
    if (!commands.every(isCommand)) throw new Refusal(400, 'A command has the form {"do": "…"}');
    // Runs the list without an `await`, which keeps other requests from coming in between. The
    // form of all commands is checked first, but one that throws here ends the list after the
    // earlier ones have taken effect.
    commands.forEach(execute);
    send(response, { status: 204 });
  }

  return { answer, serve };
}

/** Any page in the developer's browser can send requests here, so those of other origins are rejected. */
const isFromHere = ({ headers: { host, origin } }: IncomingMessage): boolean =>
  origin === undefined || origin === `http://${host}`;

/**
 * Checks only the form; a name that doesn't exist is refused by `execute`.
 */
const isCommand = (value: unknown): value is ControlCommand => isObject(value) && typeof value.do === 'string';

const isPathOf = (pattern: string, path: string): boolean =>
  pattern.endsWith('*') ? path.startsWith(pattern.slice(0, -1)) : path === pattern;

/**
 * Turns a failed search into a 400 that names what was asked for, so a misspelt symbol or address
 * in a test shows at once.
 */
function known<Value>(value: Value | undefined, name: string): Value {
  if (value === undefined) throw new Refusal(400, `There is no ${name} here`);
  return value;
}
