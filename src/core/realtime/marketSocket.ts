import { joinStops } from '#base/joinStops';
import { leftAlone } from '#base/leftAlone';
import type { Stop } from '#base/Stop';
import type { MarketRequest } from '#records/sockets';
import { type FrameHandler, ReconnectingSocket } from './ReconnectingSocket';
import { WS_ORIGIN } from './wsOrigin';

/** Refusals that another try would only make worse. */
const PUBLIC_WS_FATAL_REASONS = ['public_ip_cap_exceeded', 'origin_not_allowed', 'rate_exceeded', 'msg_too_large'];

/** Number of holders of each channel. */
const holders = new Map<string, number>();

const connection = new ReconnectingSocket({
  address: async () => `${WS_ORIGIN}/api/v1/ws/public`,
  isRefusal: ({ reason }) => PUBLIC_WS_FATAL_REASONS.includes(reason),
  onOpen() {
    for (const channel of holders.keys()) ask({ type: 'subscribe', channel });
  },
});

/** Sends nothing while the socket is down. When it opens, all channels that are still held are subscribed. */
function ask(request: MarketRequest): void {
  connection.send(request);
}

function acquireChannel(channel: string): Stop {
  const before = holders.get(channel) ?? 0;
  holders.set(channel, before + 1);
  if (before === 0) ask({ type: 'subscribe', channel });
  let isHeld = true;
  return () => {
    if (isHeld) release(channel);
    isHeld = false;
  };
}

function release(channel: string): void {
  const left = (holders.get(channel) ?? 0) - 1;
  if (left > 0) {
    holders.set(channel, left);
  } else {
    holders.delete(channel);
    ask({ type: 'unsubscribe', channel });
  }
}

const marketSocket = {
  status: connection.status,
  /** Stays connected unless the page has been hidden for a while, until the returned function is called. */
  start(): Stop {
    const follow = () => (leftAlone.read() ? connection.stop() : connection.start());
    follow();
    return joinStops(leftAlone.subscribe(follow), () => connection.stop());
  },
  /** Subscribes to a channel with its first holder, and ends that with the last. The returned function releases it. */
  acquireChannel,
  /** Calls the handler with every frame of every channel. */
  addHandler: (handler: FrameHandler) => connection.addHandler(handler),
};

/** This tab's one connection for market data. It needs no account. */
export const getMarketSocket = () => marketSocket;

/** Calls the handler with the frames of one channel, until the returned function is called. */
export function subscribeMarketChannel(channel: string, handler: FrameHandler): Stop {
  const removeHandler = marketSocket.addHandler((frame) => frame.channel === channel && handler(frame));
  const releaseChannel = marketSocket.acquireChannel(channel);
  return joinStops(releaseChannel, removeHandler);
}
