import type { MouseEvent } from 'react';
import { useTranslate } from '#i18n/useTranslate';
import './tradeShortcuts.css';

const PLACES = [
  { id: 'order-panel', text: 'tradeScreen.toOrderPanel' },
  { id: 'positions', text: 'tradeScreen.toPositions' },
] as const;

/**
 * Skip links for the keyboard: past the navigation and the chart's many controls, to the order panel and the positions.
 */
export function TradeShortcuts() {
  const t = useTranslate();
  function go(event: MouseEvent, id: string): void {
    event.preventDefault();
    document.getElementById(id)?.querySelector<HTMLElement>('[role="tab"][aria-selected="true"]')?.focus();
  }
  return (
    <nav className="trade-shortcuts" aria-label={t('tradeScreen.shortcuts')}>
      {PLACES.map(({ id, text }) => (
        <a key={id} className="btn" href={`#${id}`} onClick={(event) => go(event, id)}>
          {t(text)}
        </a>
      ))}
    </nav>
  );
}
