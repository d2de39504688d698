import { memo, type ReactNode } from 'react';
import { classes } from './classes';

interface KeyValueProps {
  readonly label: ReactNode;
  readonly children: ReactNode;
  /** For the rows that matter most. */
  readonly strong?: boolean;
}

/** Label on the left, figure on the right, within a `dl`. Memoised, since most rows of a long list don't change. */
export const KeyValue = memo(function KeyValue({ label, children, strong }: KeyValueProps) {
  return (
    <div className={classes('kv', strong && 'em')}>
      <dt>{label}</dt>
      <dd>{children}</dd>
    </div>
  );
});
