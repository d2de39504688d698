import { formatDecimals } from '#core/format/decimals';

/** "$123.62 risk". */
export const riskText = (usd: number | null): string => `$${usd === null ? '—' : formatDecimals(usd)} risk`;
