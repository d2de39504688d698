import type { Indicator } from '#engines/indicators/Indicator';
import type { IndicatorConfig } from '#engines/indicators/indicatorConfig';

/** Name of an indicator with its settings: "RSI(14)", "EMA ×3". */
export function indicatorLabel(indicator: Indicator, config: IndicatorConfig): string {
  const entries = config[indicator.key] ?? [];
  const name = indicator.name(entries[0]?.settings ?? {});
  return entries.length > 1 ? `${name} ×${entries.length}` : name;
}
