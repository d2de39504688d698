import { Menu as Base } from '@base-ui/react/menu';
import { Check } from 'lucide-react';
import type { ReactNode } from 'react';
import { type Drawing, Icon } from '#ui/Icon';

interface MenuItemProps {
  readonly children: ReactNode;
  readonly icon?: Drawing;
  /** A keyboard shortcut or a figure, at the right end. */
  readonly end?: ReactNode;
  /** For an item that is on or off, or one of several to choose from. */
  readonly checked?: boolean;
  readonly disabled?: boolean;
  /** Keeps the menu open after a press, for a choice whose effect the menu shows. */
  readonly staysOpen?: boolean;
  readonly title?: string;
  readonly onClick: () => void;
}

/** Runs `onClick`, then closes the menu unless `staysOpen` is set. */
export function MenuItem({ children, icon, end, checked, staysOpen = false, ...rest }: MenuItemProps) {
  const item = { ...rest, closeOnClick: !staysOpen };
  const content = (
    <>
      {icon && <Icon of={icon} size="s" />}
      <span className="grow">{children}</span>
      {end && <span className="key n">{end}</span>}
    </>
  );
  if (checked === undefined) {
    return <Base.Item {...item}>{content}</Base.Item>;
  }
  return (
    <Base.CheckboxItem {...item} checked={checked}>
      {content}
      <span className="mark">{checked && <Icon of={Check} size="s" />}</span>
    </Base.CheckboxItem>
  );
}
