import type { ReactNode } from 'react';
import { classes } from '#ui/classes';
import { Figure } from '#ui/Figure';
import { InfoBadge } from '#ui/InfoBadge';
import { Panel, type PanelProps } from '#ui/Panel';
import { TONE_CLASSES, type Tone } from '#ui/tone';
import './kpiTile.css';

export interface Kpi {
  readonly label: string;
  /** Explains the label, behind an info badge. */
  readonly info?: string;
  readonly value: string;
  readonly tone?: Tone | undefined;
  /** Tooltip of the value. */
  readonly title?: string | undefined;
  /** Line below the value. */
  readonly sub?: string | undefined;
  readonly subTone?: Tone | undefined;
  /** Content at the right of the figures. */
  readonly accessory?: ReactNode;
}

interface KpiTileProps extends Kpi {
  readonly span?: PanelProps['span'];
}

/** Average width of a figure's characters, as a share of the font size. */
const CHARACTER_WIDTH = 0.48;

/** Panel with one key figure and a line below it. */
export function KpiTile(props: KpiTileProps) {
  const { label, info, value, tone, title, sub, subTone, accessory, span = 1 } = props;
  return (
    <Panel span={span} className="kpi-tile">
      <span className="lab">
        <span>{label}</span>
        {info && <InfoBadge text={info} about={label} />}
      </span>
      <span className={classes('v', tone && TONE_CLASSES[tone])} title={title}>
        {/* A long figure shrinks until the tile has room for it: cut off, it would read as another amount. */}
        <span style={{ fontSize: `min(1em, ${100 / (value.length * CHARACTER_WIDTH)}cqi)` }}>
          <Figure text={value} />
        </span>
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
