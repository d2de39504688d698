import { useStore } from 'zustand';
import type { Stop } from '#base/Stop';
import { authStore } from '#core/session/authStore';
import { ensureFreshToken } from '#core/session/tokenRefresher';
import { type FrameHandler, ReconnectingSocket } from './ReconnectingSocket';
import { WS_ORIGIN } from './wsOrigin';

/** The service does not accept the user: they have to sign in again. */
const PRIVATE_WS_FATAL_CODES = [1008, 4003];

const currentToken = () => authStore.getState().accessToken;

/**
 * A token that has only just come is used as it is. Where the device's clock runs ahead it seems to end soon, and
 * another one would bring the next connection, on and on.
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

/** The service knows a connection by the token that it was opened with, so each token has its own. */
function follow(token: string | null): void {
  if (token) connection.start();
  else connection.stop();
}

const privateSocket = {
  status: connection.status,
  /** Keeps the signed-in user connected, until the answered function is called. */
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

/** The one connection of this tab that tells the signed-in user of their own affairs. */
export const getPrivateSocket = () => privateSocket;

/** Hands over every event of the user, until the answered function is called. */
export const subscribePrivateMessages = privateSocket.addHandler;

/** How the connection stands, for components. */
export const usePrivateSocketStatus = () => useStore(privateSocket.status);
