/*
 * Ties a heading to the items below it as one Base UI group, so it belongs inside a `Menu`.
 */
import { Menu as Base } from '@base-ui/react/menu';
import type { ReactNode } from 'react';

interface MenuGroupProps {
  readonly title: string;
  /** `MenuItem`s */
  readonly children: ReactNode;
}

/** Menu items under a heading. */
export function MenuGroup({ title, children }: MenuGroupProps) {
  return (
    <Base.Group>
      <Base.GroupLabel className="heading">{title}</Base.GroupLabel>
      {children}
    </Base.Group>
  );
}
