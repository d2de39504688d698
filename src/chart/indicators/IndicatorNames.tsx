import type { ShownIndicator } from './createIndicatorLayer';
import { entryLabel } from './indicatorLabel';

/** Colours of the lines; of a volume profile that of its bars. */
function colorsOf({ indicator, entry: { settings } }: ShownIndicator): readonly string[] {
  if ('profile' in indicator) return [indicator.look(settings).color];
  return [...new Set(indicator.lines.flatMap(({ color }) => (color ? String(settings[color]) : [])))];
}

/** Names of a pane's indicators, each beside the colours of its lines. */
export function IndicatorNames({ shown }: { readonly shown: readonly ShownIndicator[] }) {
  if (shown.length === 0) return null;
  return (
    <div className="indicator-names">
      {shown.map((one) => (
        <span key={`${one.indicator.key}:${one.entry.id}`}>
          {colorsOf(one).map((color) => (
            <i key={color} style={{ background: color }} />
          ))}
          {entryLabel(one.indicator, one.entry)}
        </span>
      ))}
    </div>
  );
}
