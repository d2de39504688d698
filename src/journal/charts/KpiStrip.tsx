import { type Kpi, KpiTile } from './KpiTile';

/** The figures that sum a period up. The first one of all panels is what somebody has come for. */
export function KpiStrip({ items }: { readonly items: readonly Kpi[] }) {
  return items.map((kpi) => <KpiTile key={kpi.label} {...kpi} />);
}
