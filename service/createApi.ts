import { isObject } from '#base/jsonText';
import { MAIN_EXCHANGE } from '#records/exchanges';
import type { Language } from '#records/profile';
import { type Answer, type Caller, Refusal, type Routes, refuse, type Say, SpokenRefusal } from './http';
import { isOpenOperation } from './openOperations';
import type { ReceivedCall } from './receiveCall';

/**
 * Any route. `answer` is declared as a method because TypeScript then accepts routes with narrower types for path,
 * query and body. The client's calls have these types, as they come from the same table of operations.
 */
interface AnyRoute {
  answer(
    call: Pick<ReceivedCall, 'caller' | 'body' | 'request' | 'response'> & { path: object; query: object; say: Say },
  ): unknown;
}

/**
 * Handlers, by method and path, for addresses outside the table of operations: pages that browsers open, and calls of
 * other programs.
 */
export interface Doors {
  readonly [key: string]: ((call: ReceivedCall) => Answer | Promise<Answer>) | undefined;
}

const namesIn = (key: string): number => key.split('{').length;

function toRow(key: string, answer: AnyRoute['answer']) {
  const [method = '', template = ''] = key.split(' ');
  const pattern = new RegExp(`^${template.replace(/\{(\w+)\}/g, '(?<$1>[^/]+)')}$`);
  return { method, pattern, isOpen: isOpenOperation(key), answer };
}

interface ApiOptions {
  readonly languageOf: (caller: Caller | null) => Language;
  readonly print: (line: string) => void;
  readonly doors?: Doors;
}

/** Finds the route of a call and returns its answer. Errors become answers too. */
export function createApi(routes: Routes, { languageOf, print, doors = {} }: ApiOptions) {
  const answers: { readonly [key: string]: AnyRoute['answer'] | undefined } = routes;
  const rows = Object.entries(answers)
    .sort(([a], [b]) => namesIn(a) - namesIn(b))
    .flatMap(([key, answer]) => (answer ? toRow(key, answer) : []));

  async function run(call: ReceivedCall): Promise<Answer> {
    const { method, path, caller } = call;
    const door = doors[`${method} ${path}`];
    if (door) return door(call);
    for (const row of rows) {
      const match = row.method === method ? row.pattern.exec(path) : null;
      if (!match) continue;
      if (!row.isOpen && !caller) throw new Refusal(401, { detail: 'Unauthorized' });
      const answer = await row.answer({
        ...call,
        path: withMainExchange(decodeAll(match.groups ?? {})),
        query: withMainExchange(call.query),
        body: withMainExchange(recordIn(call.body)),
        say: (words) => words[languageOf(caller)],
      });
      return answer === undefined ? { status: 204 } : { status: 200, body: answer };
    }
    throw refuse(501, 'NOT_IMPLEMENTED', {
      id: `${method} ${path} belum dijawab oleh layanan lokal`,
      en: `The local service has no answer to ${method} ${path} yet`,
    });
  }

  return async (call: ReceivedCall): Promise<Answer> => {
    try {
      return await run(call);
    } catch (error) {
      if (error instanceof SpokenRefusal) return error.in(languageOf(call.caller));
      if (error instanceof Refusal) return error;
      print(`${call.method} ${call.path} failed: ${error instanceof Error ? error.stack : error}`);
      return { status: 500, body: { detail: 'Internal Server Error' } };
    }
  };
}

/** Clients that don't know the user's exchange yet send "default", in any operation. */
const withMainExchange = (values: object): object =>
  'exchange' in values && values.exchange === 'default' ? { ...values, exchange: MAIN_EXCHANGE } : values;

/** Every operation with a body takes an object. Routes check its fields. */
function recordIn(body: unknown = {}): object {
  if (!isObject(body)) throw new Refusal(422, { detail: [{ loc: ['body'], msg: 'The body must be an object' }] });
  return body;
}

function decodeAll(names: { readonly [name: string]: string }): { readonly [name: string]: string } {
  try {
    return Object.fromEntries(Object.entries(names).map(([name, text]) => [name, decodeURIComponent(text)]));
  } catch {
    throw new Refusal(400, { detail: 'The address is not well written' });
  }
}
