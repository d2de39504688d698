import { Activity, type ReactNode, type RefObject, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { createPortal } from 'react-dom';
import { classes } from '#ui/classes';
import './screenAhead.css';

interface StandingProps {
  readonly element: HTMLElement;
  readonly place: RefObject<HTMLElement | null>;
}

/** Keeps the element in its place while the surrounding `Activity` is visible. */
function Standing({ element, place }: StandingProps) {
  useLayoutEffect(() => {
    if (!element.isConnected) place.current?.append(element);
    return () => element.remove();
  }, [element, place]);
  return null;
}

/**
 * Undoes the hiding by `Activity`. It hides the outermost elements of its content, and those of elements that its
 * content is rendered into.
 */
function unhide(home: HTMLElement): void {
  const outermost = home.querySelectorAll<HTMLElement>(':scope > *, element-place > * > *');
  for (const element of outermost) element.style.removeProperty('display');
}

interface ScreenAheadProps {
  /** Tab of the screen. Links to it have the attribute `data-tab`. */
  readonly tab: string;
  readonly isOpen: boolean;
  /** Different for each visit, so that each one starts afresh. */
  readonly visit: number;
  readonly children: ReactNode;
}

/**
 * A screen that is rendered before it is opened. Until then it stays outside the document, where nothing finds it. It
 * is attached, still invisible, when the user presses or focuses a link to it. The click follows a moment later, and by
 * then the browser has laid the screen out.
 */
export function ScreenAhead({ tab, isOpen, visit, children }: ScreenAheadProps) {
  const place = useRef<HTMLDivElement>(null);
  const [home] = useState(() => {
    const element = document.createElement('div');
    element.style.display = 'contents';
    return element;
  });
  useEffect(() => {
    const reach = ({ target }: Event) => {
      if (home.isConnected || !(target instanceof Element && target.closest(`[data-tab="${tab}"]`))) return;
      place.current?.append(home);
      unhide(home);
      home.getBoundingClientRect();
    };
    document.addEventListener('pointerdown', reach);
    document.addEventListener('focusin', reach);
    return () => {
      document.removeEventListener('pointerdown', reach);
      document.removeEventListener('focusin', reach);
    };
  }, [home, tab]);
  return (
    <>
      <div ref={place} className={classes('screen-ahead', isOpen && 'is-open')} />
      <Activity key={visit} mode={isOpen ? 'visible' : 'hidden'}>
        <Standing element={home} place={place} />
        {createPortal(children, home)}
      </Activity>
    </>
  );
}
