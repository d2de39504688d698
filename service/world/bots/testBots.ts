/*
 * Builds bot settings for tests by sending a usual request through the real readers and laying the
 * wanted changes over the result.
 */
import { USUAL_DCA, USUAL_GRID } from '#records/usualBots';
import type { Wallet } from '#service/world/exchange/OpenPosition';
import type { Brakes, DcaPlan, DcaSettings, GridPlan, GridSettings, Ladder } from './Bot';
import { readDca } from './readDca';
import { readGrid } from './readGrid';

interface Terms<Plan> {
  readonly symbol?: string;
  readonly leverage?: number;
  readonly brakes?: Partial<Brakes>;
  readonly plan?: Partial<Plan>;
}

/** Settings of a grid for tests, with the given changes. */
export function gridFor(wallet: Wallet, { symbol = 'BTCUSDT', brakes, plan, ...terms }: Terms<GridPlan>): GridSettings {
  const usual = readGrid({ ...USUAL_GRID, pair: symbol }, wallet);
  // Changes are merged field by field, so the rest of the plan and brakes stays usual. They come
  // after reading and are not checked, and `sent` still holds the request without them.
  return { ...usual, ...terms, brakes: { ...usual.brakes, ...brakes }, plan: { ...usual.plan, ...plan } };
}

/**
 * All steps and sizes are equal, which keeps expected prices easy to work out.
 */
export const PLAIN_LADDER: Ladder = {
  count: 3,
  size: 100,
  deviation: 1,
  step: 1,
  volume: 1,
  deviationAtr: null,
  stepAtr: null,
  atrTimeframe: '60',
};

/** Settings of a DCA bot for tests, with the given changes. */
export function dcaFor(wallet: Wallet, { symbol = 'BTCUSDT', brakes, plan, ...terms }: Terms<DcaPlan>): DcaSettings {
  const usual = readDca({ ...USUAL_DCA, pair: symbol }, wallet);
  return { ...usual, ...terms, brakes: { ...usual.brakes, ...brakes }, plan: { ...usual.plan, ...plan } };
}
