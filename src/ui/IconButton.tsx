import type { ComponentProps } from 'react';
import { Badge } from './Badge';
import { classes } from './classes';
import { type Drawing, Icon } from './Icon';
import { offControl } from './offControl';

interface IconButtonProps extends Omit<ComponentProps<'button'>, 'children' | 'title'> {
  readonly icon: Drawing;
  /** Its name, for screen readers and, unless there is another one, as tooltip. */
  readonly label: string;
  readonly tooltip?: string;
  /** Off. Its tooltip stays, so it can say why. */
  readonly disabled?: boolean;
  /** For a button that stays pressed, like a tool that is in use. */
  readonly pressed?: boolean;
  /** Drawn over the icon; name it in `label` too. */
  readonly count?: number;
}

export function IconButton(props: IconButtonProps) {
  const { icon, label, tooltip = label, pressed, count = 0, className, ...rest } = props;
  return (
    <button
      type="button"
      {...offControl({ ...rest, title: tooltip })}
      className={classes('icon-btn', pressed && 'on', className)}
      aria-label={label}
      aria-pressed={pressed}
    >
      <Icon of={icon} />
      <Badge count={count} />
    </button>
  );
}
