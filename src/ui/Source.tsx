import type { ReactNode } from 'react';

interface SourceProps {
  /** Who opened it: the trader, the automatic trading or a bot. */
  readonly of: 'manual' | 'auto' | 'grid' | 'dca';
  /** Replaces the word, which is the value of `of` in capitals. */
  readonly children?: ReactNode;
}

export function Source({ of: source, children = source.toUpperCase() }: SourceProps) {
  return <span className={`src ${source}`}>{children}</span>;
}
