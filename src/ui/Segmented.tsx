import { useId } from 'react';
import { classes } from './classes';
import type { ControlProps } from './FieldFrame';
import { type Drawing, Icon } from './Icon';
import { offControl } from './offControl';

interface Segment<Value> {
  readonly value: Value;
  readonly label: string;
  readonly icon?: Drawing;
  /** Shows the icon only. The label remains for screen readers. */
  readonly hidesLabel?: boolean;
  /** Colour of the segment: the tint of a chosen direction, or the heat of a step on a gauge. */
  readonly tone?: 'bull' | 'warn' | 'hot' | 'bear';
  readonly title?: string;
}

/** On a `toned` gauge, the chosen step is coloured too. */
const LOOKS = { plain: '', direction: 'dir', gauge: 'detent', toned: 'detent toned' } as const;

/** Either a name for screen readers only, or the props that `FieldFrame` passes on for a visible label. */
type Named = { readonly label: string } | ControlProps;

type SegmentedProps<Value> = Named & {
  readonly segments: readonly Segment<Value>[];
  /** Null while nothing is chosen yet. */
  readonly value: Value | null;
  readonly onChange: (value: Value) => void;
  readonly look?: keyof typeof LOOKS;
  readonly disabled?: boolean;
  /** Tooltip. On a `disabled` control it says why. */
  readonly title?: string;
};

/** A choice between a few options that are all visible. Radio buttons bring arrow keys and form behaviour with them. */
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
