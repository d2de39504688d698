/*
 * Joins a zone's target prices into one line, or a dash.
 */
import { formatPrice } from '#core/format/prices';
import type { Zone } from '#records/zones';

export const targetsText = ({ tps }: Zone): string => tps?.map(formatPrice).join(' / ') || '—';
