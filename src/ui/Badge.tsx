interface BadgeProps {
  readonly count: number;
}

/** How many things wait; nothing at zero. */
export function Badge({ count }: BadgeProps) {
  if (count <= 0) return null;
  return <span className="badge">{count > 99 ? '99+' : count}</span>;
}
