/*
 * Plays the phone's part in tests. stubBridge puts a fake bridge on the global object, where the
 * code under test registers its listeners. The functions it returns then call those listeners as
 * the phone would, and the spies record what the page asked of the phone. Stub first and install
 * listeners afterwards, or the events reach nobody.
 */
import { vi } from 'vitest';
import type { NativeBridge } from './nativeBridge';

type Receive = 'granted' | 'denied' | 'prompt';

/** Keeps the listener that the page registers, so that a test can call it. */
function listening<Event>() {
  let told: (event: Event) => void = () => {};
  const listen = (listener: (event: Event) => void): void => {
    told = listener;
  };
  // Looks up told at each call. Returning told itself would hand out the empty function from
  // before any registration.
  return { listen, tell: (event: Event) => told(event) };
}

/** Replaces the bridge of the phone application. The page then behaves as it does there. */
export function stubBridge(receive: Receive = 'granted') {
  const back = listening<void>();
  const link = listening<{ readonly url: string }>();
  const registered = listening<{ readonly token?: unknown }>();
  const tapped = listening<{ readonly data?: unknown }>();
  const exit = vi.fn();
  const register = vi.fn(async () => {});
  const save = vi.fn(async () => {});
  const bridge: NativeBridge = {
    isNativePlatform: () => true,
    app: { exit, info: async () => ({ build: '41' }), onBackButton: back.listen, onLinkOpened: link.listen },
    push: {
      checkPermission: async () => ({ receive }),
      requestPermission: async () => ({ receive }),
      register,
      onRegistered: registered.listen,
      onNotificationTapped: tapped.listen,
    },
    orientation: { lockPortrait: async () => {}, unlock: async () => {} },
    SimpanBerkas: { simpan: save },
  };
  vi.stubGlobal('nativeBridge', bridge);
  return {
    exit,
    register,
    save,
    pressBack: () => back.tell(),
    openLink: (url: string) => link.tell({ url }),
    // Takes unknown, so that a test can also send a token that is not text.
    registerAs: (token: unknown) => registered.tell({ token }),
    tap: (data: unknown) => tapped.tell({ data }),
  };
}
