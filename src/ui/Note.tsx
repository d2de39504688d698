import { CircleAlert, CircleCheck, Info, TriangleAlert } from 'lucide-react';
import type { ComponentProps, ReactNode } from 'react';
import { classes } from './classes';
import { type Drawing, Icon } from './Icon';

const ICONS = { info: Info, ok: CircleCheck, warn: TriangleAlert, bad: CircleAlert } as const;

interface NoteProps extends ComponentProps<'div'> {
  readonly tone?: keyof typeof ICONS;
  readonly icon?: Drawing;
  /** A link or button at the right end. */
  readonly end?: ReactNode;
}

/** A message of one line. Give it `role="alert"` if it appears after a press. */
export function Note({ tone = 'info', icon = ICONS[tone], end, className, children, ...rest }: NoteProps) {
  return (
    <div {...rest} className={classes('note', tone !== 'info' && tone, className)}>
      <Icon of={icon} />
      <div>{children}</div>
      {end && <span className="end">{end}</span>}
    </div>
  );
}
