import type { ChartZone } from './ChartZone';

/** Whether a zone has expired or was cancelled. It then has no labels on the price scale and can't be pressed. */
export const isZoneOver = ({ status }: Pick<ChartZone, 'status'>): boolean =>
  status === 'expired' || status === 'cancelled';
