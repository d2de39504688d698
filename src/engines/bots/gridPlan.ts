import type { Reason } from '#engines/orders/refusalOf';
import type { GridBacktestRequest, GridDeployRequest, GridUpdateRequest } from '#records/gridBots';
import type { GridFacts } from './GridFacts';
import type { GridChoices } from './gridChoices';
import { type GridEstimates, gridEstimates } from './gridEstimates';
import { type GridFaults, gridFaults, rangeFaults } from './gridFaults';
import { type GridForm, gridForm, plain } from './gridForm';
import { gridBacktestRequest, gridDeployRequest, gridUpdateRequest, type ReadyGrid } from './gridRequests';

/** What the grid builder shows and sends. Fields, chart, estimates, buttons and requests read nothing else. */
export interface GridPlan extends GridForm, GridEstimates {
  /** Else `exchange` is a guess, and must not be kept. */
  readonly isExchangeKnown: boolean;
  /** What the pair costs now. */
  readonly price: number | null;
  readonly balance: number | null;
  readonly free: number | null;
  readonly available: number | null;
  /** Whether the bot that is edited has never been activated: only then its range can change. */
  readonly isPending: boolean;
  readonly faults: GridFaults;
  /** Why the bot can't be deployed or saved. */
  readonly fault: Reason | null;
  /** Null as long as there is a fault. */
  readonly deploy: GridDeployRequest | null;
  readonly update: GridUpdateRequest | null;
  /** Only needs figures that are clear. */
  readonly backtest: GridBacktestRequest | null;
}

const firstOf = (faults: GridFaults): Reason | null => Object.values(faults).find((fault) => fault) ?? null;

function isWaiting({ presets, range, least, isExchangeKnown }: GridFacts): boolean {
  return [presets, range, least].includes(undefined) || !isExchangeKnown;
}

/** What keeps a grid from its start that has no fault of its own. */
function obstacle({ sizing, portfolio }: GridEstimates): Reason | null {
  if (sizing.isBelowLeast) return { key: 'gridBuilder.deployDisabledMin' };
  return portfolio.isBlocked ? { key: 'gridBuilder.deployDisabledPortfolio' } : null;
}

/** With figures that are typed rightly. */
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
  const fault = unclear ?? obstacle(estimates);
  const grid = readyGrid(form, estimates);
  return {
    faults,
    fault,
    deploy: fault ? null : gridDeployRequest(grid),
    update: null,
    backtest: unclear ? null : gridBacktestRequest(grid),
  };
}

/** Of a bot that has begun only its brakes can be wrong, and their fields see to that. */
function editedGrid(form: GridForm, estimates: GridEstimates, facts: GridFacts) {
  const { isPending } = facts;
  const faults = isPending ? rangeFaults({ ...form.bounds, gridCount: form.gridCount }, facts) : {};
  const isBelowLeast = isPending && estimates.sizing.isBelowLeast;
  const fault = firstOf(faults) ?? (isBelowLeast ? { key: 'gridBuilder.savingDisabledTitle' } : null);
  return {
    faults,
    fault,
    deploy: null,
    update: fault ? null : gridUpdateRequest(readyGrid(form, estimates), isPending),
    backtest: null,
  };
}

/** Works out everything anew from what was chosen and what the service says. It takes a tenth of a millisecond. */
export function gridPlan(choices: GridChoices, facts: GridFacts): GridPlan {
  const form = gridForm(choices, facts);
  const estimates = gridEstimates(form, facts);
  const requests = (choices.isEdit ? editedGrid : newGrid)(form, estimates, facts);
  const { isExchangeKnown, price, balance, free, available, isPending } = facts;
  return { ...form, ...estimates, ...requests, isExchangeKnown, price, balance, free, available, isPending };
}
