/*
 * Lets benchmarks time a real service over HTTP. The functions share one service and one token:
 * `signInAnew` resets the service and fetches the token, and `ask` sends it along. `measure`
 * registers a benchmark that by default signs in anew first, so that changes made by one benchmark
 * don't reach the next.
 */
import { afterAll, bench } from 'vitest';
import type { ControlCommand } from '#service/controlCommands';
import { startService } from '#service/main';
import { median } from './median';

/** Starts a service for the benchmarks of a file, and returns functions to talk to it. */
export async function measuredService() {
  const service = await startService({ control: true });
  afterAll(() => service.stop());

  let token = '';

  async function ask(path: string, body?: object, method = body ? 'POST' : 'GET') {
    const headers = { Authorization: `Bearer ${token}` };
    const request = { method, headers, ...(body && { body: JSON.stringify(body) }) };
    const response = await fetch(`${service.origin}/api/v1${path}`, request);
    if (!response.ok) throw new Error(`${path} answered ${response.status}: ${await response.text()}`);
    return response.json();
  }

  async function control(command: ControlCommand): Promise<void> {
    await fetch(`${service.origin}/control`, { method: 'POST', body: JSON.stringify(command) });
  }

  /** Resets the service to its state after a start, and signs in. */
  async function signInAnew(user = 'trader', at = Date.now()): Promise<void> {
    // The reset comes first, because the token has to belong to the state after it.
    await control({ do: 'reset', at });
    await control({ do: 'setTokenLife', seconds: 1e7 });
    const body = new URLSearchParams({ username: `${user}@corvane.test`, password: 'corvane-demo' });
    const response = await fetch(`${service.origin}/api/v1/auth/jwt/login`, { method: 'POST', body });
    token = Object(await response.json()).access_token;
  }

  /** Prints the duration of `answer`, or the milliseconds that it returns, beside the goal. */
  function measure(
    name: string,
    goal: number,
    answer: () => Promise<unknown>,
    before?: () => Promise<unknown>,
    arrange: () => Promise<unknown> = () => signInAnew(),
  ): void {
    let times: number[] = [];
    const run = async () => {
      // Runs before the clock starts, so its time isn't counted.
      await before?.();
      const start = performance.now();
      const told = await answer();
      // An answer that returns a number has measured itself, and its number replaces the elapsed
      // time.
      times.push(typeof told === 'number' ? told : performance.now() - start);
    };
    bench(name, run, {
      throws: true,
      // Runs before the warm-up and again before the measured run, so that the printed median
      // holds only times of the latter.
      async setup() {
        times = [];
        await arrange();
      },
      teardown(_task, mode) {
        if (mode === 'run') console.log(`${name}: ${median(times).toFixed(1)} ms (goal: less than ${goal} ms)`);
      },
    });
  }

  return { ask, control, signInAnew, measure };
}
