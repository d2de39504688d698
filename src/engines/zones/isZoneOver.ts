import type { ChartZone } from './ChartZone';

/** Such a zone has neither labels on the price scale nor anything to press. */
export const isZoneOver = ({ status }: Pick<ChartZone, 'status'>): boolean =>
  status === 'expired' || status === 'cancelled';
