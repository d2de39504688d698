import type { Fraction, Percent } from '#records/units';

/** What estimates reckon with. Fees are those of one side, a purchase or a sale; funding is paid every 8 hours. */
export const DCA_FEE_SIDE_PCT: Percent = 0.055;
export const DCA_FUNDING_PCT_8H: Percent = 0.01;
export const GRID_FEE_SIDE_PCT: Percent = 0.06;
export const GRID_FUNDING_PCT_8H: Percent = 0.01;

/** So much of its worth a position must keep, or it is liquidated: for pairs that don't say it themselves. */
export const MAINT_MARGIN_RATE: Fraction = 0.01;
