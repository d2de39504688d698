import { Menu as Base } from '@base-ui/react/menu';
import { Check } from 'lucide-react';
import type { ReactNode } from 'react';
import { type Drawing, Icon } from '#ui/Icon';

interface MenuItemProps {
  readonly children: ReactNode;
  readonly icon?: Drawing;
  /** A key or a figure at the right end. */
  readonly end?: ReactNode;
  /** For one that is on or off, or one of several to choose from. */
  readonly checked?: boolean;
  readonly disabled?: boolean;
  /** For a choice whose outcome the menu still shows. */
  readonly staysOpen?: boolean;
  /** Tooltip. */
  readonly title?: string;
  readonly onClick: () => void;
}

/** The menu closes after the press, unless it is to stay; what `onClick` does comes first. */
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
