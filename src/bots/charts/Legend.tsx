import type { LegendItem } from './BotChartProps';
import './legend.css';

/** Names of a chart's lines, each with a piece of its line. */
export const Legend = ({ items }: { readonly items: readonly LegendItem[] }) => (
  <ul className="line-legend">
    {items.map(({ label, color, dashed }) => (
      <li key={label}>
        <svg width="14" height="2" aria-hidden="true">
          <path d="M0 1h14" stroke={color} strokeWidth="2" strokeDasharray={dashed ? '4 3' : undefined} />
        </svg>
        {label}
      </li>
    ))}
  </ul>
);
