import { badgeText } from './badgeText';

interface BadgeProps {
  readonly count: number;
}

/** Number beside or over a control; renders nothing at zero. */
export function Badge({ count }: BadgeProps) {
  if (count <= 0) return null;
  return <span className="badge">{badgeText(count)}</span>;
}
