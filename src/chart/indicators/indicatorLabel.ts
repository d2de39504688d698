import type { Indicator } from '#engines/indicators/Indicator';
import type { IndicatorConfig, IndicatorEntry } from '#engines/indicators/indicatorConfig';

/** Name of an indicator with its settings: "RSI(14)", "EMA ×3". */
export function indicatorLabel(indicator: Indicator, config: IndicatorConfig): string {
  const entries = config[indicator.key] ?? [];
  const name = indicator.name(entries[0]?.settings ?? {});
  return entries.length > 1 ? `${name} ×${entries.length}` : name;
}

/** Name of one entry on the chart: "RSI(14)", "EMA(20)". */
export const entryLabel = (indicator: Indicator, { settings }: IndicatorEntry) =>
  indicator.name(settings).replace(' (', '(') + (indicator.isList ? `(${settings.period})` : '');
