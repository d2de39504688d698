import type { InboxItem } from '#records/notifications';
import { metaText } from './inboxTexts';

/** Address of the article that a notification is about. Only web addresses may become links. */
export function inboxLink(item: Pick<InboxItem, 'meta'>): string | null {
  const url = metaText(item, 'url');
  return /^https?:\/\/[^\s/]/i.test(url) ? url : null;
}

interface InboxTarget {
  readonly tab: 'Journal' | 'Bots' | 'Trade' | 'API Keys' | 'Settings';
  readonly pair?: string;
  readonly panel?: string;
}

/** The screen on which the user can follow up a notification, or null. */
export function inboxActionTarget(item: Pick<InboxItem, 'category' | 'event_key' | 'meta'>): InboxTarget | null {
  if (item.event_key === 'daily_summary' || item.event_key === 'digest') return null;
  switch (item.category) {
    case 'Trading':
      return { tab: 'Journal' };
    case 'Bots':
      return { tab: 'Bots' };
    case 'Alerts': {
      const pair = metaText(item, 'symbol');
      return pair ? { tab: 'Trade', pair } : { tab: 'Trade' };
    }
    case 'Security':
      return item.event_key === 'apikey' ? { tab: 'API Keys' } : { tab: 'Settings', panel: 'account' };
    case 'Account':
      return { tab: 'Settings' };
    default:
      return null;
  }
}

/** The symbol to show beside the title; null if there is no valid one. */
export function inboxSymbol(item: Pick<InboxItem, 'meta'>): string | null {
  const symbol = metaText(item, 'symbol').trim().toUpperCase();
  return /^\S{1,24}$/.test(symbol) ? symbol : null;
}

export const isChartablePair = (symbol: string): boolean => /^[A-Z0-9]{2,20}(?:USDT|USDC|USD)$/.test(symbol);

export const inboxExchange = (item: Pick<InboxItem, 'meta'>): string => metaText(item, 'exchange').trim();
