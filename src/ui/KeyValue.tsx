import { memo, type ReactNode } from 'react';
import { classes } from './classes';

interface KeyValueProps {
  readonly label: ReactNode;
  readonly children: ReactNode;
  /** For the rows that decide. */
  readonly strong?: boolean;
}

/** Label left, figure right. Stands in a `dl`, often with many that don't change. */
export const KeyValue = memo(function KeyValue({ label, children, strong }: KeyValueProps) {
  return (
    <div className={classes('kv', strong && 'em')}>
      <dt>{label}</dt>
      <dd>{children}</dd>
    </div>
  );
});
