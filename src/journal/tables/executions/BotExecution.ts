import { numberOrNull } from '#base/numberOrNull';
import type { BotUnit, JournalBot } from '#records/journal';
import type { UnixSeconds } from '#records/units';

/** One closing of a bot, or several together. */
export interface BotExecution {
  readonly bot: JournalBot;
  /** Newest first. */
  readonly units: readonly BotUnit[];
  /** Time of the newest unit. */
  readonly ts: UnixSeconds;
  readonly pnl: number;
  readonly wins: number;
  readonly losses: number;
  readonly qty: number | null;
  readonly entry: number | null;
  readonly exit: number | null;
  /** Percent of the entry cost; for grid closings, of the sales. */
  readonly pnlPct: number | null;
  readonly fee: number | null;
  readonly funding: number | null;
}

/** Sum of the known amounts; null when none is known. */
function sumOf(amounts: readonly unknown[]): number | null {
  const known = amounts.map(numberOrNull).filter((amount) => amount !== null);
  return known.length > 0 ? known.reduce((sum, each) => sum + each, 0) : null;
}

/** Price times quantity; null when either is missing. */
function worthOf(price: unknown, qty: unknown): number | null {
  const [each, count] = [numberOrNull(price), numberOrNull(qty)];
  return each === null || count === null ? null : each * count;
}

export const isGridClose = ({ type }: BotUnit): boolean => type === 'grid_close';

/** Average entry price. Null for grid closings: each level buys at another price. */
function entryOf(bot: JournalBot, units: readonly BotUnit[]): number | null {
  const [unit, ...others] = units;
  if (unit && others.length === 0) return isGridClose(unit) ? null : numberOrNull(unit.avg_entry);
  if (bot.kind === 'grid') return null;
  const priced = units.filter(({ avg_entry, qty }) => worthOf(avg_entry, qty) !== null);
  const qty = sumOf(priced.map((each) => each.qty)) ?? 0;
  const cost = sumOf(priced.map((each) => worthOf(each.avg_entry, each.qty))) ?? 0;
  return qty > 0 && cost > 0 ? cost / qty : null;
}

/** Amount that `pnlPct` refers to: the sales of grid closings, the entry cost of all others. */
function baseOf(bot: JournalBot, units: readonly BotUnit[]): number {
  const [unit, ...others] = units;
  const isSale = others.length === 0 && unit ? isGridClose(unit) : bot.kind === 'grid';
  return sumOf(units.map(({ price, avg_entry, qty }) => worthOf(isSale ? price : avg_entry, qty))) ?? 0;
}

export function executionOf(bot: JournalBot, closed: readonly BotUnit[]): BotExecution {
  const units = closed.toSorted((one, other) => Number(other.ts) - Number(one.ts));
  const results = units.map(({ pnl }) => numberOrNull(pnl) ?? 0);
  const pnl = sumOf(results) ?? 0;
  const base = baseOf(bot, units);
  return {
    bot,
    units,
    ts: units[0]?.ts ?? 0,
    pnl,
    wins: results.filter((result) => result > 0).length,
    losses: results.filter((result) => result < 0).length,
    qty: sumOf(units.map(({ qty }) => qty)),
    entry: entryOf(bot, units),
    exit: units.map(({ price }) => numberOrNull(price)).find((price) => price !== null) ?? null,
    pnlPct: base > 0 ? (pnl / base) * 100 : null,
    fee: sumOf(units.map(({ fee }) => fee)),
    funding: sumOf(units.map(({ funding }) => funding)),
  };
}
