/*
 * Chooses icons, accents and tones for the inbox from the texts of a notification. The lookups are
 * by exact text, and each has a fallback, so an unknown category, event or level still gives a
 * usable result. Category styles hold a character to print, while `inboxIcon` gives the name of an
 * icon.
 */
import type { InboxCategory, InboxItem } from '#records/notifications';

interface CategoryStyle {
  readonly icon: string;
  readonly accent: string;
}

/** In the order in which the inbox offers them as filters. */
export const INBOX_CATEGORIES: readonly (CategoryStyle & { readonly category: InboxCategory })[] = [
  { category: 'Trading', icon: '₿', accent: 'oklch(72% 0.16 220)' },
  { category: 'Bots', icon: '◈', accent: 'oklch(65% 0.18 290)' },
  { category: 'Alerts', icon: '◇', accent: 'var(--brand-strong)' },
  { category: 'Security', icon: '🔒', accent: 'var(--warn)' },
  { category: 'Account', icon: '◆', accent: 'var(--fg-2)' },
];

/**
 * Stands in for categories that are not in the list, so callers need no check for undefined.
 */
const OTHER_CATEGORY: CategoryStyle = { icon: '•', accent: 'var(--fg-3)' };

export const inboxCategoryStyle = (category: string): CategoryStyle =>
  INBOX_CATEGORIES.find((known) => known.category === category) ?? OTHER_CATEGORY;

export type InboxIcon =
  'trade' | 'bot' | 'bell' | 'shield' | 'shieldAlert' | 'user' | 'news' | 'warning' | 'target' | 'key' | 'card' | 'dot';

/**
 * Used only for events without an entry in `INBOX_EVENT_ICONS`.
 */
const CATEGORY_ICONS: ReadonlyMap<string, InboxIcon> = new Map([
  ['Trading', 'trade'],
  ['Bots', 'bot'],
  ['Alerts', 'bell'],
  ['Security', 'shield'],
  ['Account', 'user'],
]);

/**
 * These go before the icon of the category: "liq" under Trading shows "warning", not "trade".
 * Capitals count, so "botStop" must be spelt just so.
 */
export const INBOX_EVENT_ICONS: ReadonlyMap<string, InboxIcon> = new Map([
  ['position_closed', 'trade'],
  ['fill', 'trade'],
  ['tp', 'trade'],
  ['sl', 'trade'],
  ['rebal', 'trade'],
  ['liq', 'warning'],
  ['deviate', 'warning'],
  ['breaker', 'shieldAlert'],
  ['botStop', 'bot'],
  ['filter', 'bot'],
  ['news', 'news'],
  ['news_prenotify', 'news'],
  ['news_resume', 'news'],
  ['regime', 'target'],
  ['zone', 'target'],
  ['zona', 'target'],
  ['alert', 'bell'],
  ['digest', 'bell'],
  ['login', 'shield'],
  ['apikey', 'key'],
  ['withdraw', 'card'],
]);

export const inboxIcon = (item: Pick<InboxItem, 'event_key' | 'category'>): InboxIcon =>
  INBOX_EVENT_ICONS.get(item.event_key) ?? CATEGORY_ICONS.get(item.category) ?? 'dot';

type Tone = 'bull' | 'warn' | 'bear';

/**
 * Several levels share a tone; a level without an entry gives null in `levelTone`.
 */
const LEVEL_TONES: ReadonlyMap<string, Tone> = new Map([
  ['success', 'bull'],
  ['warning', 'warn'],
  ['warn', 'warn'],
  ['error', 'bear'],
  ['critical', 'bear'],
]);

/** Colour for the level of a notification. Most levels have none. */
export const levelTone = (level: string): Tone | null => LEVEL_TONES.get(level) ?? null;
