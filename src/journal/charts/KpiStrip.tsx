import type { ReactNode } from 'react';
import { classes } from '#ui/classes';
import { Figure } from '#ui/Figure';
import { InfoBadge } from '#ui/InfoBadge';
import { Panel } from '#ui/Panel';
import { TONE_CLASSES, type Tone } from '#ui/tone';
import './kpiStrip.css';

export interface KpiTile {
  readonly label: string;
  /** Explains the label. */
  readonly info?: string;
  readonly value: string;
  readonly tone?: Tone | undefined;
  /** Tooltip of the value. */
  readonly title?: string | undefined;
  readonly sub?: string | undefined;
  readonly subTone?: Tone | undefined;
  /** At the right of the figures. */
  readonly accessory?: ReactNode;
}

/** The figures that sum a period up, the most important first. Stands in `Columns`, a panel each. */
export function KpiStrip({ items }: { readonly items: readonly KpiTile[] }) {
  return items.map(({ label, info, value, tone, title, sub, subTone, accessory }) => (
    <Panel key={label} span={1} className="journal-kpi" aria-label={label}>
      <span className="lab">
        {label}
        {info && <InfoBadge text={info} label={label} />}
      </span>
      <span className={classes('v', tone && TONE_CLASSES[tone])} title={title}>
        <Figure text={value} />
      </span>
      {sub && (
        <span className={classes('sub', subTone && TONE_CLASSES[subTone])}>
          <Figure text={sub} />
        </span>
      )}
      {accessory}
    </Panel>
  ));
}
