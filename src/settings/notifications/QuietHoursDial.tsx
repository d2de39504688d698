/*
 * Draws the quiet hours as an arc on a 24-hour clock face. The geometry comes from quietArc and
 * dialPoint; this component adds the ring, the hour ticks and the texts.
 */
import { useTranslate } from '#i18n/useTranslate';
import type { ClockText } from '#records/units';
import { dialPoint, quietArc } from './quietArc';
import './quietHoursDial.css';

/**
 * Label positions in the 120 by 120 view box, with midnight at the top and noon at the bottom.
 */
const HOURS = [
  { hour: '00', x: 60, y: 14 },
  { hour: '06', x: 114, y: 63 },
  { hour: '12', x: 60, y: 114 },
  { hour: '18', x: 6, y: 63 },
];

interface QuietHoursDialProps {
  readonly from: ClockText;
  readonly to: ClockText;
}

/** Clock face with the quiet hours. Hidden from screen readers, because the fields beside it say the same. */
export function QuietHoursDial({ from, to }: QuietHoursDialProps) {
  const t = useTranslate();
  // May be empty, in which case only the plain ring is drawn.
  const arc = quietArc(from, to);
  return (
    <svg className="quiet-hours-dial" viewBox="0 0 120 120" width={100} height={100} aria-hidden="true">
      <circle cx={60} cy={60} r={44} />
      {arc && <path d={arc} />}
      {HOURS.map(({ hour, x, y }) => {
        // Both ends of a tick use the same time in minutes: '06' becomes 360, then dialPoint(360)
        // and dialPoint(360, 36).
        const [[x1, y1], [x2, y2]] = [dialPoint(Number(hour) * 60), dialPoint(Number(hour) * 60, 36)];
        return (
          <g key={hour}>
            <line x1={x1} y1={y1} x2={x2} y2={y2} />
            <text x={x} y={y}>
              {hour}
            </text>
          </g>
        );
      })}
      <text x={60} y={57}>
        {t('notifSettings.clockQuiet')}
      </text>
      <text className="hours" x={60} y={70}>
        {from}–{to}
      </text>
    </svg>
  );
}
