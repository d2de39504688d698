/*
 * Turns the request for a grid into checked settings. The pair comes first, because its decimals
 * decide whether the levels of the range can be told apart. Direction and spacing then decide
 * whether trailing levels are read, and the capital of the finished plan serves as the base for
 * the brakes.
 */
import { generateGridLevels } from '#engines/bots/generateGridLevels';
import type { GridDeployRequest } from '#records/gridBots';
import { invalidField } from '#service/invalidValue';
import { type Pair, pairNamed } from '#service/prices/pairs';
import { isTimeframe } from '#service/prices/timeframes';
import { readChoice } from '#service/readText';
import type { Wallet } from '#service/world/exchange/OpenPosition';
import type { GridPlan, GridSettings } from './Bot';
import { readBrakes } from './readBrakes';
import { readCount, readFigure, readLeverage, readWanted } from './readFigure';

const [LEAST_GRIDS, MOST_GRIDS] = [3, 50];
const MOST_TRAILING = 10;

/**
 * Gives the factor for the allocation, where 1 means equal shares.
 */
function growthOf({ allocation_mode: mode, allocation_multiplier }: GridDeployRequest): number {
  if (mode === 'equal') return 1;
  if (mode === 'martingale_1.3') return 1.3;
  if (mode === 'martingale_1.5') return 1.5;
  // The result isn't needed. The call is there to let no other mode than 'custom' through.
  readChoice('allocation_mode', mode, ['custom']);
  // A custom factor is brought into the range from 1 to 2 instead of being refused: 5 becomes 2,
  // and a missing one or 0 becomes 1.3.
  return Math.min(Math.max(readFigure('allocation_multiplier', allocation_multiplier) ?? 1.3, 1), 2);
}

function readRange({ range_low, range_high, grid_count, grid_spacing_mode }: GridDeployRequest, pair: Pair) {
  const [low, high] = [readWanted('range_low', range_low), readWanted('range_high', range_high)];
  const count = readCount('grid_count', grid_count, MOST_GRIDS);
  if (count < LEAST_GRIDS) throw invalidField('grid_count', `Must be at least ${LEAST_GRIDS}`);
  const spacing = readChoice('grid_spacing_mode', grid_spacing_mode, ['geometric', 'arithmetic']);
  if (low >= high) throw invalidField('range_high', 'Must be above range_low');
  // Levels are compared as the pair's prices are written. With two decimals, 1.001 and 1.004 both
  // become "1.00" and count once in the set.
  const prices = new Set(
    generateGridLevels(low, high, count, spacing).map((level) => level.toFixed(pair.priceDecimals)),
  );
  // There must be more distinct prices than grids: 10 grids need at least 11.
  if (prices.size <= count) throw invalidField('grid_count', 'Must leave a step of the price between two levels');
  return { low, high, count, spacing };
}

/** Reads the settings of a grid. Only long grids with geometric levels have trailing levels. */
export function readGrid(sent: GridDeployRequest, wallet: Wallet): GridSettings {
  const pair = pairNamed(sent.pair, wallet.exchange);
  const range = readRange(sent, pair);
  const direction = readChoice('direction', sent.direction, ['long', 'short', 'neutral']);
  if (!isTimeframe(String(sent.tf))) throw invalidField('tf', 'No such timeframe');
  const canTrail = direction === 'long' && range.spacing === 'geometric';
  // Where trailing isn't possible, the sent number is ignored without being checked.
  const trailing = (name: 'trailing_up_levels' | 'trailing_down_levels') =>
    canTrail ? readCount(name, sent[name], MOST_TRAILING) : 0;
  const plan: GridPlan = {
    ...range,
    direction,
    capital: readWanted('capital', sent.capital),
    growth: growthOf(sent),
    stopLoss: readFigure('stop_loss_pct', sent.stop_loss_pct),
    takeProfit: readFigure('take_profit_pct', sent.take_profit_pct),
    trailingStop: readFigure('trailing_stop_pct', sent.trailing_stop_pct),
    entryPrice: readFigure('entry_trigger_price', sent.entry_trigger_price),
    trailingUp: trailing('trailing_up_levels'),
    trailingDown: trailing('trailing_down_levels'),
    stopFollows: sent.trailing_down_sl_mode === 'follow',
    floor: readFigure('trailing_down_floor_price', sent.trailing_down_floor_price),
  };
  return {
    kind: 'grid',
    pair,
    wallet,
    leverage: readLeverage(sent.leverage),
    plan,
    brakes: readBrakes(sent.breaker, plan.capital),
    sent,
  };
}
