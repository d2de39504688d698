import type { ControlCommand } from '#service/controlCommands';

/** Lets the price jump within a second of its own, and gives bots a minute to trade. */
export const priceJump = (symbol: string, price: number): readonly ControlCommand[] => [
  { do: 'moveClock', ms: 1_000 },
  { do: 'setPrice', symbol, price },
  { do: 'moveClock', ms: 60_000 },
];
