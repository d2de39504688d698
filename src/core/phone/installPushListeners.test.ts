// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest';
import { openPage } from '#base/address';
import { stubService } from '#core/http/stubService';
import { authStore } from '#core/session/authStore';
import { session, signInAs } from '#core/session/fakeSession';
import { stubBridge } from './fakeBridge';
import { installPushListeners } from './installPushListeners';
import { hasPushPermission, requestPushPermission } from './pushPermission';

vi.mock('#base/address', async (original) => ({ ...(await original<object>()), openPage: vi.fn() }));

/**
 * A timer runs after the promise callbacks that are already queued, so requests started by a store
 * change have been recorded by then.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve, 0));

beforeEach(() => authStore.getState().clear());

test('the service is told once for each session where to send push messages', async () => {
  const phone = stubBridge();
  await installPushListeners();
  expect(phone.register).toHaveBeenCalledTimes(1);

  let works = true;
  const told: unknown[] = [];
  stubService({
    'POST /notifications/push/device'({ body }) {
      // Notes who was signed in when the request came, together with the token sent.
      told.push([session()[0], JSON.parse(String(body)).token]);
      return works ? {} : Response.json('', { status: 500 });
    },
  });
  const signIn = async (id: string) => {
    signInAs(id);
    await settled();
    // Empties the list as well, so each result holds only the requests since the last one.
    return told.splice(0);
  };
  // Becomes empty text, which queuePushToken ignores. The next token is kept but not sent, as
  // nobody is signed in.
  phone.registerAs(undefined);
  phone.registerAs('phone 1');
  expect(await signIn('anna')).toEqual([['anna', 'phone 1']]);
  expect(await signIn('anna')).toEqual([]);
  authStore.getState().clear();
  // Clearing the store also cleared receiver, so the same user is reported again.
  expect(await signIn('anna'), 'a new session').toEqual([['anna', 'phone 1']]);
  authStore.getState().clear();
  works = false;
  expect(await signIn('budi')).toEqual([['budi', 'phone 1']]);
  works = true;
  // The 500 set receiver back to null, so the next sign-in tries again.
  expect(await signIn('budi')).toEqual([['budi', 'phone 1']]);
  // A new address resets receiver too, although budi was already reported.
  phone.registerAs('phone 2');
  await settled();
  expect(told).toEqual([['budi', 'phone 2']]);
});

// "//evil.example/" passes the check for a leading slash, and safeInternalPath then reduces it to
// "/". The last two fail that check and open nothing.
test.each([
  ['/?tab=Alerts', '/?tab=Alerts'],
  ['//evil.example/', '/'],
  ['https://evil.example/', undefined],
  [7, undefined],
])('a tap on a notice with the address %s opens %s', async (url, opened) => {
  const phone = stubBridge();
  await installPushListeners();
  vi.mocked(openPage).mockClear();
  phone.tap({ url });
  expect(vi.mocked(openPage).mock.lastCall?.[0]).toBe(opened);
});

test.each([
  ['granted', true],
  ['denied', false],
] as const)('push messages need a granted permission: %s', async (receive, expected) => {
  const phone = stubBridge(receive);
  expect([await hasPushPermission(), await requestPushPermission()]).toEqual([expected, expected]);
  // Only requestPushPermission registers; hasPushPermission just looks.
  expect(phone.register).toHaveBeenCalledTimes(expected ? 1 : 0);
});

test('a browser has no push permission of the phone application', async () => {
  vi.stubGlobal('nativeBridge', undefined);
  expect([await hasPushPermission(), await requestPushPermission()]).toEqual([false, false]);
});
