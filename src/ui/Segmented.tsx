import { useId } from 'react';
import { classes } from './classes';
import type { ControlProps } from './FieldFrame';
import { type Drawing, Icon } from './Icon';
import { offControl } from './offControl';

interface Segment<Value> {
  readonly value: Value;
  readonly label: string;
  readonly icon?: Drawing;
  /** The icon says it all; the label is for screen readers. */
  readonly hidesLabel?: boolean;
  /** Its colour: as tint of the chosen direction, as heat of a step on the gauge. */
  readonly tone?: 'bull' | 'warn' | 'hot' | 'bear';
  /** Tooltip. */
  readonly title?: string;
}

/** On a toned gauge the chosen step has its colour too. */
const LOOKS = { plain: '', direction: 'dir', gauge: 'detent', toned: 'detent toned' } as const;

/** A name for screen readers only, or the visible label that `FieldFrame` hands on. */
type Named = { readonly label: string } | ControlProps;

type SegmentedProps<Value> = Named & {
  readonly segments: readonly Segment<Value>[];
  /** Null while nothing is chosen yet. */
  readonly value: Value | null;
  readonly onChange: (value: Value) => void;
  readonly look?: keyof typeof LOOKS;
  readonly disabled?: boolean;
  /** Tooltip. Of one that is `disabled` it says why. */
  readonly title?: string;
};

/** One of a few that are all in sight. Radio buttons, so that arrow keys and forms work by themselves. */
export function Segmented<Value extends string | number>(props: SegmentedProps<Value>) {
  const { segments, value, onChange, look = 'plain', disabled, title, ...named } = props;
  const name = useId();
  return (
    <div
      {...('label' in named ? { 'aria-label': named.label } : named)}
      className={classes('seg', LOOKS[look], segments.length > 4 && 'many', disabled && 'off')}
      role="radiogroup"
    >
      {segments.map((segment) => (
        <label
          key={segment.value}
          className={classes(segment.tone, segment.value === value && 'on')}
          title={segment.title}
        >
          <input
            {...offControl({ disabled, title })}
            type="radio"
            name={name}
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
