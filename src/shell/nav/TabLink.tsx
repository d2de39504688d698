import type { MouseEvent, ReactNode } from 'react';
import type { Tab } from '#blocks/screens/TabScreenProps';
import type { NavProps } from './NavProps';

interface TabLinkProps extends Pick<NavProps, 'onTab'> {
  readonly tab: Tab;
  readonly className: string;
  /** Marks the link to the current tab. */
  readonly current?: boolean;
  /** Name for screen readers, if the link shows no text. */
  readonly label?: string;
  readonly children: ReactNode;
}

/** A link to a tab. With Ctrl or the middle button, the browser opens it in another browser tab. */
export function TabLink({ tab, onTab, className, current = false, label, children }: TabLinkProps) {
  const follow = (event: MouseEvent) => {
    if (event.ctrlKey || event.metaKey || event.shiftKey || event.altKey) return;
    event.preventDefault();
    onTab(tab);
  };
  return (
    <a
      href={`?${new URLSearchParams({ tab })}`}
      className={className}
      aria-label={label}
      aria-current={current ? 'page' : undefined}
      data-tab={tab}
      onClick={follow}
    >
      {children}
    </a>
  );
}
