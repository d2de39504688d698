import type { ComponentProps } from 'react';
import { Badge } from './Badge';
import { classes } from './classes';
import { type Drawing, Icon } from './Icon';
import { offControl } from './offControl';

interface IconButtonProps extends Omit<ComponentProps<'button'>, 'children' | 'title'> {
  readonly icon: Drawing;
  /** Name for screen readers, and the tooltip unless `tooltip` is set. */
  readonly label: string;
  readonly tooltip?: string;
  /** A disabled button keeps its tooltip, which can say why. */
  readonly disabled?: boolean;
  /** For a button that stays pressed, such as a drawing tool in use. */
  readonly pressed?: boolean;
  /** Badge over the icon. Mention the number in `label` too. */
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
