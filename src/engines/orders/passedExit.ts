import type { Direction } from '#records/units';
import type { Reason } from './refusalOf';

interface Exits {
  readonly stop: number | null;
  readonly targets: readonly number[];
}

/**
 * Why a position can't open at this price: the price has already passed its stop or one of its targets. Null if it can.
 */
export function passedExit(direction: Direction, price: number, { stop, targets }: Exits): Reason | null {
  const isBehind = (higher: number, lower: number) => (direction === 'long' ? higher <= lower : higher >= lower);
  if (stop !== null && isBehind(price, stop)) return { key: 'orderPanel.valSlPassed' };
  return targets.some((target) => isBehind(target, price)) ? { key: 'orderPanel.valTpPassed' } : null;
}
