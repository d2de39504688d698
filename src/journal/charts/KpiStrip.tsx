import { type Kpi, KpiTile } from './KpiTile';

/** Key figures of a period. The first of all panels on the page is larger. */
export function KpiStrip({ items }: { readonly items: readonly Kpi[] }) {
  return items.map((kpi) => <KpiTile key={kpi.label} {...kpi} />);
}
