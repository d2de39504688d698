/*
 * Collects the liquidation frames of one market channel in component state, cut to the newest
 * `keep` entries as each frame arrives.
 */
import { useState } from 'react';
import { useMarketChannel } from '#core/realtime/useMarketChannel';
import { MAIN_EXCHANGE } from '#records/market';
import { type LiquidationEvent, liquidationChannel } from '#records/sockets';

const isLiquidation = (frame: { readonly type?: unknown }): frame is LiquidationEvent =>
  frame.type === 'liquidation.event';

/** The last liquidations of a pair since its chart was opened, oldest first. */
export function useLiquidations(symbol: string, exchange: string, keep = 50): readonly LiquidationEvent[] {
  const pair = symbol.trim().toUpperCase();
  const channel = pair && liquidationChannel(exchange.trim().toLowerCase() || MAIN_EXCHANGE, pair);
  const [heard, setHeard] = useState<readonly LiquidationEvent[]>([]);
  const [shown, setShown] = useState(channel);
  // Setting state during render makes React render again at once, so the liquidations of the
  // previous pair are not shown for the new one.
  if (shown !== channel) {
    setShown(channel);
    setHeard([]);
  }
  useMarketChannel(channel, (frame) => {
    if (isLiquidation(frame)) setHeard((before) => [...before, frame].slice(-keep));
  });
  return heard;
}
