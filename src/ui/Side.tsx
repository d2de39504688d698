/**
 * Shows a direction as an arrow with a word, where `children` replaces the word but leaves arrow
 * and colour class alone.
 */
interface SideProps {
  readonly of: 'long' | 'short';
  /** Replaces the word LONG or SHORT. */
  readonly children?: string;
}

export function Side({ of: side, children }: SideProps) {
  const isLong = side === 'long';
  return (
    <span className={`side ${isLong ? 'up' : 'dn'}`}>
      <i className={isLong ? 'gl' : 'gl v'}>{isLong ? '▲' : '▼'}</i> {children ?? (isLong ? 'LONG' : 'SHORT')}
    </span>
  );
}
