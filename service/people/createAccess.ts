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

/** Signs users in and checks their tokens. */
export function createAccess({ clock, people, sendMail, secret, tokenSeconds }: AccessOptions) {
  const sessions = createSessions(clock.now);
  const tokens = createTokens(clock, sessions, secret, tokenSeconds);
  const knownDevices = new Set<string>();
  let newDeviceListener = (_user: string, _device: string): void => {};
  const deviceOf = (user: string, { headers }: IncomingMessage) => `${user} ${headers['user-agent']}`;

  async function read(use: 'bearer' | 'cookie', token: string): Promise<Caller | null> {
    const caller = token ? await tokens.read(use, token) : null;
    return caller && people.has(caller.id) ? caller : null;
  }

  const cookieOwner = (request: IncomingMessage) => read('cookie', readSessionCookie(request));

  const bearerFor = async (caller: Caller): Promise<AccessToken> => ({
    access_token: await tokens.make('bearer', caller),
  });

  function reportNewDevice(user: string, request: IncomingMessage): void {
    if (knownDevices.has(deviceOf(user, request))) return;
    knownDevices.add(deviceOf(user, request));
    newDeviceListener(user, deviceName(request.headers['user-agent']));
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

    /** The user who sent a request; null without a valid token. */
    async callerOf(request: IncomingMessage): Promise<Caller | null> {
      const [, token = ''] = /^Bearer (.+)$/.exec(request.headers.authorization ?? '') ?? [];
      const caller = await read('bearer', token);
      if (caller) sessions.see(caller, request);
      return caller;
    },
    /** Owner of a bearer token that was not sent in the header. */
    callerWith: (token: string) => read('bearer', token),

    /** Signs in a user whose identity has been checked. */
    async signIn(user: string, request: IncomingMessage): Promise<AccessToken> {
      const caller = sessions.begin(user, request, await cookieOwner(request));
      reportNewDevice(user, request);
      return bearerFor(caller);
    },

    /** Sets the listener for sign-ins from a device that is new for the user. */
    onNewDevice(listener: typeof newDeviceListener): void {
      newDeviceListener = listener;
    },

    /** Marks a device as known. A user's first device needs no warning. */
    knowDevice(user: string, request: IncomingMessage): void {
      knownDevices.add(deviceOf(user, request));
    },

    /** Whether a code is valid as the user's second factor. A recovery code works once. */
    passesSecondFactor(user: string, code: string): boolean {
      const { totpKey, recoveryCodes } = people.get(user);
      const typed = code.replace(/[\s-]/g, '').toLowerCase();
      if (totpKey === null) return false;
      if (isTotpCode(totpKey, typed, clock.now())) return true;
      if (!recoveryCodes.includes(typed)) return false;
      people.change(user, { recoveryCodes: recoveryCodes.filter((each) => each !== typed) });
      return true;
    },

    /** For users who still have to enter their second factor. */
    partialSignIns: createTickets<string>('PARTIAL', 5, clock.now),
    /** For the phone application. It has the secret behind `challenge`, which proves that it began the sign-in. */
    appSignIns: createTickets<{ readonly user: string; readonly challenge: string }>('CODE', 2, clock.now),
    /** For Telegram accounts that belong to no user yet. */
    telegramLinks: createTickets<TelegramAccount>('LINK_TOKEN', 10, clock.now),
    /** For users who are on Telegram's page to link their account. */
    telegramStates: createTickets<string>('STATE', 10, clock.now),

    reset(): void {
      sessions.reset();
      tokens.reset();
      knownDevices.clear();
    },
  };
}
