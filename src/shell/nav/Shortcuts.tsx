import type { MouseEvent } from 'react';
import { useTranslate } from '#i18n/useTranslate';
import './shortcuts.css';

const CONTENT = [{ id: 'content', text: 'frame.toContent' }] as const;
/** The chart's many controls come before these, too. */
const ON_TRADE = [
  { id: 'order-panel', text: 'tradeScreen.toOrderPanel' },
  { id: 'positions', text: 'tradeScreen.toPositions' },
] as const;

/** Focuses the whole screen, so that the next Tab reaches its first control. */
function focusContent(main: HTMLElement): void {
  main.tabIndex = -1;
  main.focus({ preventScroll: true });
  // Otherwise each press beside a control would focus it.
  main.addEventListener('blur', () => main.removeAttribute('tabindex'), { once: true });
}

/** Skip links for the keyboard: past the navigation to the screen, or to the main parts of the trade screen. */
export function Shortcuts({ isTrade }: { readonly isTrade: boolean }) {
  const t = useTranslate();
  function go(event: MouseEvent, id: string): void {
    event.preventDefault();
    const part = document.getElementById(id);
    if (part?.matches('main')) focusContent(part);
    else part?.querySelector<HTMLElement>('[role="tab"][aria-selected="true"]')?.focus();
  }
  return (
    <nav className="shortcuts" aria-label={t('frame.shortcuts')}>
      {(isTrade ? ON_TRADE : CONTENT).map(({ id, text }) => (
        <a key={id} className="btn" href={`#${id}`} onClick={(event) => go(event, id)}>
          {t(text)}
        </a>
      ))}
    </nav>
  );
}
