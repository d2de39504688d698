interface SideProps {
  readonly of: 'long' | 'short';
}

export function Side({ of: side }: SideProps) {
  const isLong = side === 'long';
  return (
    <span className={`side ${isLong ? 'up' : 'dn'}`}>
      <i className={isLong ? 'gl' : 'gl v'}>{isLong ? '▲' : '▼'}</i> {isLong ? 'LONG' : 'SHORT'}
    </span>
  );
}
