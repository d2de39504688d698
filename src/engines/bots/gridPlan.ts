import type { Reason } from '#engines/orders/refusalOf';
import type { GridBacktestRequest, GridDeployRequest, GridUpdateRequest } from '#records/gridBots';
import { botPortfolio } from './botPortfolio';
import type { GridFacts } from './GridFacts';
import type { GridChoices } from './gridChoices';
import { type GridEstimates, gridEstimates } from './gridEstimates';
import { type GridFaults, gridFaults, MOST_CAPITAL, rangeFaults } from './gridFaults';
import { type GridForm, gridForm, plain } from './gridForm';
import { gridBacktestRequest, gridDeployRequest, gridUpdateRequest, type ReadyGrid } from './gridRequests';

/**
 * Everything that the grid builder shows and sends. Fields, chart, estimates, buttons and requests read nothing else.
 */
export interface GridPlan extends GridForm, GridEstimates {
  /** If false, `exchange` is a guess and must not be kept. */
  readonly isExchangeKnown: boolean;
  readonly price: number | null;
  readonly balance: number | null;
  readonly free: number | null;
  readonly available: number | null;
  /** Whether the edited bot has never been activated. Only then can its range change. */
  readonly isPending: boolean;
  readonly faults: GridFaults;
  /** Why the bot can't be deployed or saved; null if it can. */
  readonly fault: Reason | null;
  /** Null while there is a fault. */
  readonly deploy: GridDeployRequest | null;
  readonly update: GridUpdateRequest | null;
  /** Needs only valid figures, so it is possible even if the bot can't be deployed. */
  readonly backtest: GridBacktestRequest | null;
}

const firstOf = (faults: GridFaults): Reason | null => Object.values(faults).find((fault) => fault) ?? null;

function isWaiting({ presets, range, least, isExchangeKnown }: GridFacts): boolean {
  return [presets, range, least].includes(undefined) || !isExchangeKnown;
}

/** Why a grid without mistakes still can't be deployed, or null. */
function obstacle({ sizing, portfolio, capLock }: GridEstimates, facts: GridFacts): Reason | null {
  if (!sizing.isBelowLeast) return portfolio.isBlocked ? { key: 'gridBuilder.deployDisabledPortfolio' } : null;
  // Levels that trail need their share of the balance, too.
  const most = Math.min(MOST_CAPITAL, (facts.available ?? MOST_CAPITAL) * (portfolio.added / capLock));
  const isThere = (capital: number | null) =>
    capital !== null && capital <= most && !botPortfolio('grid', facts.portfolio, capital).isBlocked;
  if (isThere(sizing.capitalNeeded)) return { key: 'gridBuilder.belowMinimum' };
  return { key: isThere(sizing.capitalForFewest) ? 'gridBuilder.fewerGrids' : 'gridBuilder.tooPoor' };
}

/** The grid for requests. Invalid figures are 0 in it, so requests are only made of it while there is no fault. */
const readyGrid = ({ settings, brakes, ...form }: GridForm, { capLock }: GridEstimates): ReadyGrid => ({
  ...settings,
  exchange: form.exchange,
  pair: form.pair,
  preset: form.card.presetKey,
  low: plain(form.bounds.low),
  high: plain(form.bounds.high),
  count: plain(form.gridCount),
  capital: plain(settings.capital),
  leverage: plain(settings.leverage) || null,
  brakes: { ...brakes, capLock },
});

function newGrid(form: GridForm, estimates: GridEstimates, facts: GridFacts) {
  const faults = gridFaults({ ...form.settings, ...form.bounds, gridCount: form.gridCount }, facts);
  const unclear = firstOf(faults) ?? (isWaiting(facts) ? { key: 'gridBuilder.faultWaiting' } : null);
  const fault = unclear ?? obstacle(estimates, facts);
  const grid = readyGrid(form, estimates);
  return {
    faults,
    fault,
    deploy: fault ? null : gridDeployRequest(grid),
    update: null,
    backtest: unclear ? null : gridBacktestRequest(grid),
  };
}

/** An activated bot can only change its brakes, and their fields check themselves. */
function editedGrid(form: GridForm, estimates: GridEstimates, facts: GridFacts) {
  const { isPending } = facts;
  const faults = isPending ? rangeFaults({ ...form.bounds, gridCount: form.gridCount }, facts) : {};
  const isBelowLeast = isPending && estimates.sizing.isBelowLeast;
  const fault = firstOf(faults) ?? (isBelowLeast ? { key: 'gridBuilder.belowMinimum' } : null);
  return {
    faults,
    fault,
    deploy: null,
    update: fault ? null : gridUpdateRequest(readyGrid(form, estimates), isPending),
    backtest: null,
  };
}

/** Calculates the whole plan from the choices and the service's data. This takes a tenth of a millisecond. */
export function gridPlan(choices: GridChoices, facts: GridFacts): GridPlan {
  const form = gridForm(choices, facts);
  const estimates = gridEstimates(form, facts);
  const requests = (choices.isEdit ? editedGrid : newGrid)(form, estimates, facts);
  const { isExchangeKnown, price, balance, free, available, isPending } = facts;
  return { ...form, ...estimates, ...requests, isExchangeKnown, price, balance, free, available, isPending };
}
