import type { ReactNode } from 'react';
import { classes } from '#ui/classes';
import { Figure } from '#ui/Figure';
import { InfoBadge } from '#ui/InfoBadge';
import { Panel, type PanelProps } from '#ui/Panel';
import { TONE_CLASSES, type Tone } from '#ui/tone';
import './kpiTile.css';

export interface Kpi {
  readonly label: string;
  /** Explains the label. */
  readonly info?: string;
  readonly value: string;
  readonly tone?: Tone | undefined;
  /** Tooltip of the value. */
  readonly title?: string | undefined;
  /** A line below it. */
  readonly sub?: string | undefined;
  readonly subTone?: Tone | undefined;
  /** At the right of the figures. */
  readonly accessory?: ReactNode;
}

interface KpiTileProps extends Kpi {
  readonly span?: PanelProps['span'];
}

/** A figure with what it rests on below it, as a panel of its own. */
export function KpiTile(props: KpiTileProps) {
  const { label, info, value, tone, title, sub, subTone, accessory, span = 1 } = props;
  return (
    <Panel span={span} className="kpi-tile">
      <span className="lab">
        <span className="ell">{label}</span>
        {info && <InfoBadge text={info} about={label} />}
      </span>
      <span className={classes('v', tone && TONE_CLASSES[tone])} title={title}>
        <Figure text={value} />
      </span>
      {sub && (
        <span className={classes('sub', subTone && TONE_CLASSES[subTone])} title={sub}>
          <Figure text={sub} />
        </span>
      )}
      {accessory}
    </Panel>
  );
}
