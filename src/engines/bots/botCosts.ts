import type { Fraction, Percent } from '#records/units';

/** Costs for estimates. Fees are for one side, a buy or a sell. Funding is paid every 8 hours. */
export const DCA_FEE_SIDE_PCT: Percent = 0.055;
export const DCA_FUNDING_PCT_8H: Percent = 0.01;
export const GRID_FEE_SIDE_PCT: Percent = 0.06;
export const GRID_FUNDING_PCT_8H: Percent = 0.01;

/**
 * Maintenance margin rate for pairs whose own is unknown: a position is liquidated when its margin falls below this
 * share of its value.
 */
export const MAINT_MARGIN_RATE: Fraction = 0.01;
