import { connect } from 'node:net';
import { type ServiceOptions, startService } from './main';
import { PEOPLE, type Person } from './people/people';

export { staticPage } from './staticPage';

const USUAL_PORT = 5173;
const PREPARE_MS = 1500;

/** Connects to `localhost` like a browser, so that a program that listens only on IPv4 or only on IPv6 is found too. */
function isTaken(port: number): Promise<boolean> {
  return new Promise((resolve) => {
    const socket = connect(port, 'localhost');
    socket.once('error', () => resolve(false));
    socket.once('connect', () => {
      socket.destroy();
      resolve(true);
    });
  });
}

/** Another program has just taken the port, or the system has reserved it: Windows reserves hundreds in a row. */
const isRefused = (error: unknown) =>
  error instanceof Error && 'code' in error && (error.code === 'EADDRINUSE' || error.code === 'EACCES');

/** Starts the service on the wanted port, or on the next free one. */
export async function startOnFreePort(wanted: number, options: ServiceOptions) {
  for (let port = wanted; ; port += 1) {
    if (await isTaken(port)) continue;
    try {
      const service = await startService({ ...options, port });
      if (port !== wanted) console.log(`Port ${wanted} is not free.`);
      return { ...service, port };
    } catch (error) {
      if (!isRefused(error)) throw error;
    }
  }
}

function describe({ profile, credentials, totpKey }: Person): string {
  if (totpKey) return `with a second factor; key for an authenticator app: ${totpKey}`;
  if (profile.role === 'admin') return 'an administrator';
  if (credentials.length > 0) return 'a trader';
  return profile.onboarding_finished ? 'somebody without an exchange key' : 'a newcomer, before the first steps';
}

/** Starts the service from the terminal and prints how to sign in. */
export async function serve(options: ServiceOptions) {
  const wanted = Number(process.env.PORT) || USUAL_PORT;
  const service = await startOnFreePort(wanted, { print: console.log, scans: true, ...options });
  console.log(`
  Corvane runs at ${service.origin}

  Sign in as one of these, with the password ${PEOPLE[0]?.password}:
${PEOPLE.map((person) => `    ${person.profile.email.padEnd(22)}${describe(person)}`).join('\n')}

  Ctrl+C ends it.
`);
  // This can wait, because users see the sign-in page first.
  setTimeout(service.prepare, PREPARE_MS).unref();
  return service;
}
