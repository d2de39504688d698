import { useEffectEvent, useLayoutEffect } from 'react';
import { useStore } from 'zustand';
import { getMarketSocket, subscribeMarketChannel } from './marketSocket';
import type { FrameHandler, SocketState } from './ReconnectingSocket';

/** Holds a channel of the market for as long as the component is shown. The empty name holds nothing. */
export function useMarketChannel(channel: string, handler: FrameHandler): SocketState {
  const handle = useEffectEvent(handler);
  // Together with the drawing: a frame of the old channel that came between would be taken for the new one's.
  useLayoutEffect(() => (channel ? subscribeMarketChannel(channel, (frame) => handle(frame)) : undefined), [channel]);
  return useStore(getMarketSocket().status, ({ state }) => state);
}
