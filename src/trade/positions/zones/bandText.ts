import { formatPrice } from '#core/format/prices';
import { dashTfLabel } from '#core/format/timeframeLabels';
import type { Zone } from '#records/zones';

/** "4.7000 – 4.9000 · 1h", which tells a zone from others on the same pair. */
export const bandText = ({ zone_low, zone_high, tf }: Zone): string =>
  [`${formatPrice(zone_low)} – ${formatPrice(zone_high)}`, dashTfLabel(tf)].filter(Boolean).join(' · ');
