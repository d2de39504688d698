import type { ReactNode } from 'react';

interface SourceProps {
  /** Who opened it: the trader, the automatic trading or a bot. */
  readonly of: 'manual' | 'auto' | 'grid' | 'dca';
  /** Its word; capitals by default. */
  readonly children?: ReactNode;
}

export function Source({ of: source, children = source.toUpperCase() }: SourceProps) {
  return <span className={`src ${source}`}>{children}</span>;
}
