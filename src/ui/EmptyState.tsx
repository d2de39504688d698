import { Inbox } from 'lucide-react';
import type { ReactNode } from 'react';
import { type Drawing, Icon } from './Icon';

interface EmptyStateProps {
  /** Says what is missing. */
  readonly title: ReactNode;
  /** Says what to do about it. */
  readonly children?: ReactNode;
  readonly icon?: Drawing;
}

export function EmptyState({ title, children, icon = Inbox }: EmptyStateProps) {
  return (
    <div className="empty">
      <Icon of={icon} size="l" />
      <b>{title}</b>
      {children}
    </div>
  );
}
