import { Info } from 'lucide-react';
import { Icon } from './Icon';

interface InfoBadgeProps {
  /** The explanation. */
  readonly text: string;
}

/** A small i beside a label that explains it. */
export function InfoBadge({ text }: InfoBadgeProps) {
  return (
    <button type="button" className="tip" aria-label={text} title={text}>
      <Icon of={Info} />
    </button>
  );
}
