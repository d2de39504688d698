import type { MouseEvent, ReactNode } from 'react';
import type { Tab } from '#blocks/screens/TabScreenProps';
import type { NavProps } from './NavProps';

interface TabLinkProps extends Pick<NavProps, 'onTab'> {
  readonly tab: Tab;
  readonly className: string;
  /** Marks it as where the user is. */
  readonly current?: boolean;
  /** Its name for screen readers, when it shows no text. */
  readonly label?: string;
  readonly children: ReactNode;
}

/** A press goes to the tab; with Ctrl or the middle button the browser opens it beside this one. */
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
