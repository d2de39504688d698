import { useId } from 'react';
import { classes } from './classes';
import { type Drawing, Icon } from './Icon';

interface Segment<Value> {
  readonly value: Value;
  readonly label: string;
  readonly icon?: Drawing;
  /** The icon says it all; the label is for screen readers. */
  readonly hidesLabel?: boolean;
  /** Its colour: as tint of the chosen direction, as heat of a step on the gauge. */
  readonly tone?: 'bull' | 'warn' | 'bear';
  /** Tooltip. */
  readonly title?: string;
}

const LOOKS = { plain: '', direction: 'dir', gauge: 'detent' } as const;

interface SegmentedProps<Value> {
  /** Names the choice for screen readers. */
  readonly label: string;
  readonly segments: readonly Segment<Value>[];
  /** Null while nothing is chosen yet. */
  readonly value: Value | null;
  readonly onChange: (value: Value) => void;
  readonly look?: keyof typeof LOOKS;
  readonly disabled?: boolean;
}

/** One of a few that are all in sight. Radio buttons, so that arrow keys and forms work by themselves. */
export function Segmented<Value extends string | number>(props: SegmentedProps<Value>) {
  const { label, segments, value, onChange, look = 'plain', disabled } = props;
  const name = useId();
  return (
    <div className={classes('seg', LOOKS[look], disabled && 'off')} role="radiogroup" aria-label={label}>
      {segments.map((segment) => (
        <label
          key={segment.value}
          className={classes(segment.tone, segment.value === value && 'on')}
          title={segment.title}
        >
          <input
            type="radio"
            name={name}
            disabled={disabled}
            checked={segment.value === value}
            onChange={() => onChange(segment.value)}
          />
          {segment.icon && <Icon of={segment.icon} />}
          {segment.hidesLabel ? <span className="vh">{segment.label}</span> : segment.label}
        </label>
      ))}
    </div>
  );
}
