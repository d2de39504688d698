// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { stubService } from '#core/http/stubService';
import { authStore } from '#core/session/authStore';
import { fakeToken, signInWith } from '#core/session/fakeSession';
import { stubWebSocket } from './fakeWebSocket';
import { getPrivateSocket, subscribePrivateMessages } from './privateSocket';

const { status, start } = getPrivateSocket();
const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);
const diag = () => status.getState().diag;
const state = () => status.getState().state;

let service: ReturnType<typeof stubWebSocket>;
let stop = () => {};
let token = '';

function signIn(lifeSeconds?: number): void {
  token = fakeToken('anna', lifeSeconds);
  signInWith(token, 'anna');
}

beforeEach(async () => {
  vi.useFakeTimers();
  vi.spyOn(console, 'info').mockImplementation(() => {});
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  // This makes the random factor 0.8 + 0.4 × 0.5 = 1, so the pauses are exactly the listed
  // seconds.
  vi.spyOn(Math, 'random').mockReturnValue(0.5);
  service = stubWebSocket();
  signIn();
  stop = start();
  await pass(0);
});

afterEach(() => {
  // Stops while the fake clock is still in place, since the timers to clear belong to it.
  stop();
  vi.useRealTimers();
});

const tokenOf = ({ url }: { readonly url: string }) => new URL(url).searchParams.get('token');

test('the pauses before reconnecting grow, and are short again once a connection was open', async () => {
  const waits: number[] = [];
  const lose = async () => {
    const { length } = service.sockets;
    const lostAt = Date.now();
    service.latest().end(1006);
    // Steps of 500 ms measure exactly, because each pause is a whole number of seconds.
    while (service.sockets.length === length) await pass(500);
    waits.push((Date.now() - lostAt) / 1000);
  };
  // Seven losses without an open raise the attempt to 7. The list of pauses has six entries, so
  // the seventh pause falls back to 30 seconds.
  for (let i = 0; i < 7; i++) await lose();
  expect(diag()).toMatchObject({ closeCode: 1006, attempt: 7, lastConnectedAt: null });
  service.latest().open();
  expect(diag()).toMatchObject({ attempt: 0, lastConnectedAt: Date.now() });
  await lose();
  expect(waits).toEqual([1, 2, 4, 8, 16, 30, 30, 1]);
});

test.each([1008, 4003])('after a refusal with %i only a user who comes back is connected again', async (code) => {
  service.latest().open();
  service.latest().end(code, 'token_refused');
  await pass(120_000);
  expect([state(), diag().closeCode, diag().closeReason, service.sockets.length]).toEqual([
    'error',
    code,
    'token_refused',
    1,
  ]);
  // The event also fires when the user leaves the page, and that must not start a try.
  const visibility = vi.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden');
  document.dispatchEvent(new Event('visibilitychange'));
  await pass(0);
  expect(service.sockets).toHaveLength(1);
  visibility.mockReturnValue('visible');
  document.dispatchEvent(new Event('visibilitychange'));
  await pass(0);
  expect([state(), service.sockets.length]).toEqual(['connecting', 2]);
});

test('a new token gets a connection of its own, and no event is handled twice', async () => {
  const heard = vi.fn();
  const leave = subscribePrivateMessages(heard);
  const [first] = service.sockets;
  first?.open();
  signIn();
  await pass(0);
  service.latest().open();
  // The fake delivers to a closing socket as well, so the old one must have lost its listeners for
  // `heard` to be called once.
  for (const socket of service.sockets) socket.receive({ type: 'alert.fired' });
  // The close event of the old socket comes only now.
  await pass(1000);
  leave();
  expect(heard).toHaveBeenCalledTimes(1);
  expect(service.living().map(tokenOf)).toEqual([token]);
  // The code stays null: the old socket's late close, with code 1000, must not touch the status of
  // the new one.
  expect([state(), diag().closeCode]).toEqual(['open', null]);
});

test('a token is renewed before it is used to reconnect, and only once', async () => {
  const renewed = fakeToken('anna', 9000);
  // The answer takes three seconds, so that the `online` event below can ask for another
  // connection while the renewal is still running.
  const answer = () => new Promise<object>((resolve) => setTimeout(resolve, 3000, { access_token: renewed }));
  const asked = stubService({ 'POST /auth/refresh': answer });
  signIn(100);
  await pass(0);
  service.latest().open();
  // About 20 of the token's 100 seconds are left after this, yet the next connection must carry
  // the renewed one.
  await pass(80_000);
  service.latest().end(1006);
  await pass(2000);
  window.dispatchEvent(new Event('online'));
  await pass(5000);
  expect(asked).toEqual(['POST /auth/refresh']);
  expect(service.living().map(tokenOf)).toEqual([renewed]);
});

test.each(['open', 'waiting'])('a sign-out ends the connection for good while it is %s', async (moment) => {
  service.latest().open();
  // Here a timer for the next try is already set, and the sign-out has to cancel it.
  if (moment === 'waiting') service.latest().end(1006);
  authStore.getState().clear();
  window.dispatchEvent(new Event('online'));
  await pass(120_000);
  expect([state(), service.living()]).toEqual(['closed', []]);
  expect(service.sockets).toHaveLength(1);
});

test('unreadable frames are logged, and cut if they are long', () => {
  service.latest().open();
  service.latest().receive('x'.repeat(500));
  service.latest().receive(new Blob(['x']));
  // The frame's text is the last argument of the warning: 500 characters are cut to 200 and an
  // ellipsis, while a blob is not text and gets a fixed label.
  const logged = vi.mocked(console.warn).mock.calls.map((line) => line.at(-1));
  expect(logged).toEqual([`${'x'.repeat(200)}…`, '<binary>']);
});
