/*
 * Draws a cell for each of 24 hours from a record that may hold only some of them. The parent
 * keeps the selected hour and is told of a new pick.
 */
import { formatSignedUsd } from '#core/format/signedUsd';
import { useTranslate } from '#i18n/useTranslate';
import type { HourMap } from '#journal/figures/hourMaps';
import { formatCompactPnl } from '#journal/figures/resultTexts';
import { HeatCell } from '#ui/HeatCell';
import { upTo } from '#ui/upTo';
import './hourHeatmap.css';

interface HourHeatmapProps {
  readonly data: HourMap | undefined;
  readonly selectedHour?: number | null;
  readonly onPickHour?: (hour: number) => void;
}

/** Hours of a day, coloured by result. */
export function HourHeatmap({ data = {}, selectedHour, onPickHour }: HourHeatmapProps) {
  const t = useTranslate();
  const results = Object.values(data);
  if (results.length === 0) return <p className="body mu sm">{t('journal.hourHeatmap.emptyToday')}</p>;
  // Absolute, so that losses count like gains: with −80 and 50 it is 80. Needs the early return
  // above, as `Math.max()` of nothing is −Infinity.
  const most = Math.max(...results.map(Math.abs));
  return (
    <div className="hour-heatmap">
      {upTo(24).map((hour) => {
        // An hour missing from the record counts as 0 and shows no amount, just like one whose
        // results cancel out.
        const pnl = data[hour] ?? 0;
        return (
          <HeatCell
            key={hour}
            amount={pnl}
            most={most}
            title={t('journal.hourHeatmap.cellTitle', { hour, pnl: formatSignedUsd(pnl) })}
            ringed={hour === selectedHour}
            {...(onPickHour && { onPick: () => onPickHour(hour) })}
          >
            {hour}
            {pnl !== 0 && <b>{formatCompactPnl(pnl)}</b>}
          </HeatCell>
        );
      })}
    </div>
  );
}
