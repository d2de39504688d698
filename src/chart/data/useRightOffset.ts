/*
 * Passes a number from the system info to rightOffset, which also decides the offset before any
 * answer.
 */
import { systemInfoQuery } from '#core/data/system';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { rightOffset } from './rightOffset';

export const useRightOffset = (): number =>
  rightOffset(useServiceQuery(systemInfoQuery(), { select: (info) => info.chart_right_offset_bars }).data);
