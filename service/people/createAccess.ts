import type { IncomingMessage } from 'node:http';
import type { AccessToken } from '#records/auth';
import type { Clock } from '#service/clock';
import type { Caller } from '#service/http';
import type { SendMail } from '#service/mail';
import type { People } from './createPeople';
import { createSessions } from './createSessions';
import { createTickets } from './createTickets';
import { createTokens } from './createTokens';
import { deviceName } from './deviceName';
import { isTotpCode } from './isTotpCode';
import type { TelegramAccount } from './people';
import { readSessionCookie } from './sessionCookie';

interface AccessOptions {
  readonly clock: Clock;
  readonly people: People;
  readonly sendMail: SendMail;
  readonly secret: string;
  readonly tokenSeconds: number;
}

export type Access = ReturnType<typeof createAccess>;

/** Decides who comes in, and knows where they are signed in. */
export function createAccess({ clock, people, sendMail, secret, tokenSeconds }: AccessOptions) {
  const sessions = createSessions(clock.now);
  const tokens = createTokens(clock, sessions, secret, tokenSeconds);
  const knownDevices = new Set<string>();
  let tellOwner = (_user: string, _device: string): void => {};
  const deviceOf = (user: string, { headers }: IncomingMessage) => `${user} ${headers['user-agent']}`;

  async function read(use: 'bearer' | 'cookie', token: string): Promise<Caller | null> {
    const caller = token ? await tokens.read(use, token) : null;
    return caller && people.has(caller.id) ? caller : null;
  }

  const cookieOwner = (request: IncomingMessage) => read('cookie', readSessionCookie(request));

  const bearerFor = async (caller: Caller): Promise<AccessToken> => ({
    access_token: await tokens.make('bearer', caller),
  });

  function tellOfNewDevice(user: string, request: IncomingMessage): void {
    if (knownDevices.has(deviceOf(user, request))) return;
    knownDevices.add(deviceOf(user, request));
    tellOwner(user, deviceName(request.headers['user-agent']));
    sendMail({
      to: people.get(user).profile.email,
      subject: 'New sign-in to Corvane',
      text: 'Somebody signed in from a new device. If it was not you, change your password:',
      path: '/settings?panel=account',
    });
  }

  return {
    now: clock.now,
    people,
    sessions,
    tokens,
    sendMail,
    cookieOwner,
    bearerFor,

    /** Whose call it is. */
    async callerOf(request: IncomingMessage): Promise<Caller | null> {
      const [, token = ''] = /^Bearer (.+)$/.exec(request.headers.authorization ?? '') ?? [];
      const caller = await read('bearer', token);
      if (caller) sessions.see(caller, request);
      return caller;
    },
    /** The same for a token that comes in another way. */
    callerWith: (token: string) => read('bearer', token),

    /** Lets somebody in who has proved who they are. */
    async signIn(user: string, request: IncomingMessage): Promise<AccessToken> {
      const caller = sessions.begin(user, request, await cookieOwner(request));
      tellOfNewDevice(user, request);
      return bearerFor(caller);
    },

    /** Is called with whoever signs in from a device that was never seen with them. */
    onNewDevice(listener: typeof tellOwner): void {
      tellOwner = listener;
    },

    /** Somebody's first device needs no warning. */
    knowDevice(user: string, request: IncomingMessage): void {
      knownDevices.add(deviceOf(user, request));
    },

    /** Whether a code proves the user's second factor. A recovery code does so once. */
    passesSecondFactor(user: string, code: string): boolean {
      const { totpKey, recoveryCodes } = people.get(user);
      const typed = code.replace(/[\s-]/g, '').toLowerCase();
      if (totpKey === null) return false;
      if (isTotpCode(totpKey, typed, clock.now())) return true;
      if (!recoveryCodes.includes(typed)) return false;
      people.change(user, { recoveryCodes: recoveryCodes.filter((each) => each !== typed) });
      return true;
    },

    /** For those whose password or other account was right, and whose second factor is still missing. */
    partialSignIns: createTickets<string>('PARTIAL', 5, clock.now),
    /** For the phone application, which shows with the key of its challenge that it began the sign-in. */
    appSignIns: createTickets<{ readonly user: string; readonly challenge: string }>('CODE', 2, clock.now),
    /** For a Telegram account that isn't anybody's yet. */
    telegramLinks: createTickets<TelegramAccount>('LINK_TOKEN', 10, clock.now),
    /** For users on their way to Telegram, where they link their account. */
    telegramStates: createTickets<string>('STATE', 10, clock.now),

    reset(): void {
      sessions.reset();
      tokens.reset();
      knownDevices.clear();
    },
  };
}
