import { generateGridLevels } from '#engines/bots/generateGridLevels';
import type { Direction } from '#records/units';
import type { GridBot } from './Bot';
import { nearestStep, type Opening, quantityFor } from './BotOrder';

/** The gap between two levels: a lot is opened at one of them and closed at the other. */
export interface GridCell {
  /** 0 for the lowest gap of the range. Those below 0 and from `count` on are there to follow the price. */
  readonly level: number;
  readonly low: number;
  readonly high: number;
  readonly direction: Direction;
  readonly opening: Opening;
}

type Sized = Pick<GridBot, 'pair' | 'activeLeverage' | 'plan' | 'split'>;

/** The level at which longs end and shorts begin. */
const splitOf = ({ plan, split }: Sized): number =>
  plan.direction === 'long' ? plan.count : plan.direction === 'short' ? 0 : (split ?? Math.round(plan.count / 2));

/** The level nearest to a price that has a gap on either side. */
export function splitNear({ low, high, count, spacing }: GridBot['plan'], price: number): number {
  const distances = generateGridLevels(low, high, count, spacing).map((level) => Math.abs(level - price));
  const nearest = distances.indexOf(Math.min(...distances));
  return Math.min(Math.max(nearest, Math.min(1, count - 1)), Math.max(count - 1, 1));
}

/** Only a long grid with geometric levels can follow the price. */
export const followsPrice = ({ direction, spacing }: GridBot['plan']): boolean =>
  direction === 'long' && spacing === 'geometric';

function makeCells(bot: Sized): readonly GridCell[] {
  const { pair, activeLeverage: leverage, plan } = bot;
  const { low, high, count, spacing, capital, growth } = plan;
  const levels = generateGridLevels(low, high, count, spacing);
  if (levels.length === 0) return [];
  const split = splitOf(bot);
  const follows = followsPrice(plan);
  const [down, up] = follows ? [plan.trailingDown, plan.trailingUp] : [0, 0];
  const ratio = (high / low) ** (1 / count);
  const levelAt = (index: number) => levels[index] ?? low * ratio ** index;

  // Levels that the price reaches later buy more coins, by the factor `growth` each.
  const weightOf = (index: number) => growth ** Math.abs(split - index);
  const weighed = levels.reduce((sum, price, index) => sum + weightOf(index) * price, 0);
  const share = capital / levels.length;
  const marginAt = (index: number) =>
    growth === 1 || !(index in levels) ? share : (capital * weightOf(index) * levelAt(index)) / weighed;

  const cells: GridCell[] = [];
  for (let level = -down; level < count + up; level++) {
    const direction = level < split || follows ? 'long' : 'short';
    const [bottom, top] = [nearestStep(pair, levelAt(level)), nearestStep(pair, levelAt(level + 1))];
    const [opening, index] = direction === 'long' ? [bottom, level] : [top, level + 1];
    // A level below the range has the margin of one of the lowest within it.
    const margin = marginAt(level < 0 ? -level - 1 : index);
    const quantity = quantityFor(pair, margin * leverage, opening);
    const isAboveFloor = level >= 0 || !plan.floor || bottom >= plan.floor;
    if (top > bottom && quantity > 0 && isAboveFloor) {
      const on = direction === 'long' ? 'fall' : 'rise';
      const order: Opening = { act: 'open', on, price: opening, direction, level, quantity };
      cells.push({ level, low: bottom, high: top, direction, opening: order });
    }
  }
  return cells;
}

const known = new WeakMap<GridBot['plan'], { readonly of: Sized; readonly cells: readonly GridCell[] }>();

/** All gaps of a grid, lowest first. */
export function cellsOf(bot: Sized): readonly GridCell[] {
  const last = known.get(bot.plan);
  const { pair, activeLeverage, split } = bot;
  if (last?.of.pair === pair && last.of.activeLeverage === activeLeverage && last.of.split === split) return last.cells;
  const cells = makeCells(bot);
  known.set(bot.plan, { of: { pair, activeLeverage, plan: bot.plan, split }, cells });
  return cells;
}
