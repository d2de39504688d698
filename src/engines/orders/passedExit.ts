import type { Direction } from '#records/units';
import type { Reason } from './refusalOf';

interface Exits {
  readonly stop: number | null;
  readonly targets: readonly number[];
}

/** Why a position can't begin at that price: its stop or one of its targets lies behind it. */
export function passedExit(direction: Direction, price: number, { stop, targets }: Exits): Reason | null {
  const isBehind = (higher: number, lower: number) => (direction === 'long' ? higher <= lower : higher >= lower);
  if (stop !== null && isBehind(price, stop)) return { key: 'orderPanel.valSlPassed' };
  return targets.some((target) => isBehind(target, price)) ? { key: 'orderPanel.valTpPassed' } : null;
}
