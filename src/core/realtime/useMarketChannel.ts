import { useEffectEvent, useLayoutEffect } from 'react';
import { useStore } from 'zustand';
import { getMarketSocket, subscribeMarketChannel } from './marketSocket';
import type { FrameHandler, SocketState } from './ReconnectingSocket';

/** Subscribes to a market channel while the component is mounted. An empty name subscribes to nothing. */
export function useMarketChannel(channel: string, handler: FrameHandler): SocketState {
  const handle = useEffectEvent(handler);
  // A layout effect changes the channel together with the render. Otherwise a frame of the old channel could come in
  // between, and be taken for one of the new channel.
  useLayoutEffect(() => (channel ? subscribeMarketChannel(channel, (frame) => handle(frame)) : undefined), [channel]);
  return useStore(getMarketSocket().status, ({ state }) => state);
}
