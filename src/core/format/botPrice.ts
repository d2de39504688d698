import { formatUsd } from '#core/format/usd';
import type { Numeric } from '#records/units';

/** Prices on bots' tiles and pages: "$64,218", "$0.6924". */
export const botPrice = (price: Numeric | null | undefined): string => formatUsd(price, Number(price) < 10 ? 4 : 0);
