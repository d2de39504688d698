import { useStore } from 'zustand';
import type { Stop } from '#base/Stop';
import { authStore } from '#core/session/authStore';
import { ensureFreshToken } from '#core/session/tokenRefresher';
import { type FrameHandler, ReconnectingSocket } from './ReconnectingSocket';
import { WS_ORIGIN } from './wsOrigin';

/** The service does not accept the user, who has to sign in again. */
const PRIVATE_WS_FATAL_CODES = [1008, 4003];

const currentToken = () => authStore.getState().accessToken;

/**
 * A token that has just been issued is used as it is. If the device's clock is fast, the token seems to end soon, and
 * renewing it would restart the connection again and again.
 */
let newToken: string | null = null;

async function tokenToConnectWith(): Promise<string | null> {
  const token = currentToken();
  if (token === newToken) {
    newToken = null;
    return token;
  }
  return (await ensureFreshToken()) ?? currentToken();
}

const connection = new ReconnectingSocket({
  async address() {
    const token = await tokenToConnectWith();
    return token && `${WS_ORIGIN}/api/v1/ws?token=${encodeURIComponent(token)}`;
  },
  isRefusal: ({ code }) => PRIVATE_WS_FATAL_CODES.includes(code),
  forgivesRefusal: true,
  log: console,
});

/** The service identifies a connection by the token with which it was opened, so each token gets its own. */
function follow(token: string | null): void {
  if (token) connection.start();
  else connection.stop();
}

const privateSocket = {
  status: connection.status,
  /** Keeps the signed-in user connected, until the returned function is called. */
  start(): Stop {
    follow(currentToken());
    const leave = authStore.subscribe(({ accessToken }, before) => {
      if (accessToken === before.accessToken) return;
      newToken = accessToken;
      follow(accessToken);
    });
    return () => {
      leave();
      connection.stop();
    };
  },
  addHandler: (handler: FrameHandler) => connection.addHandler(handler),
};

/** This tab's one connection for events of the signed-in user. */
export const getPrivateSocket = () => privateSocket;

/** Calls the handler with every event of the user, until the returned function is called. */
export const subscribePrivateMessages = privateSocket.addHandler;

export const usePrivateSocketStatus = () => useStore(privateSocket.status);
