/*
 * Draws a menu beside the element that opens it. The component holds the open state itself and
 * passes it through `useOverlay`, whose result handles the changes that Base UI reports. The popup
 * is rendered into `overlayRoot()`, away from its trigger in the page, and shows either plain
 * nodes or what a function returns.
 */
import { Menu as Base } from '@base-ui/react/menu';
import { type ReactElement, type ReactNode, useRef, useState } from 'react';
import { overlayRoot } from './overlayRoot';
import { useOverlay } from './useOverlay';
import './floating.css';
import './menu.css';

interface MenuProps {
  readonly trigger: ReactElement;
  /** `MenuItem`s and `MenuSeparator`s. A function receives a callback that closes the menu. */
  readonly children: ReactNode | ((close: () => void) => ReactNode);
  readonly align?: 'start' | 'end';
  readonly side?: 'bottom' | 'right';
}

export function Menu({ trigger, children, align = 'start', side }: MenuProps) {
  const [open, setOpen] = useState(false);
  const popup = useRef<HTMLDivElement>(null);
  // The callback given to a `children` function calls `setOpen(false)` directly and doesn't pass
  // through here.
  const changeOpen = useOverlay(open, setOpen, popup);
  return (
    <Base.Root open={open} onOpenChange={changeOpen} modal={false}>
      <Base.Trigger render={trigger} />
      <Base.Portal container={overlayRoot()}>
        <Base.Positioner className="floating" sideOffset={4} collisionPadding={8} align={align} side={side}>
          <Base.Popup ref={popup} className="menu scroll">
            {typeof children === 'function' ? children(() => setOpen(false)) : children}
          </Base.Popup>
        </Base.Positioner>
      </Base.Portal>
    </Base.Root>
  );
}
