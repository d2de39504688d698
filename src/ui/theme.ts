/*
 * Finds out which theme applies and sets it on the root element. The stored mode and the system's
 * preference go into `resolveTheme`, and its result into `applyThemeAttribute`.
 */
import type { Stop } from '#base/Stop';
import { safeGetItem } from '#base/safeStorage';

export type Theme = 'dark' | 'light';
/** The user's choice. "system" follows the operating system. */
export type ThemeMode = Theme | 'system';

export const THEME_STORAGE_KEY = 'cv.theme';

export function isThemeMode(value: unknown): value is ThemeMode {
  return value === 'dark' || value === 'light' || value === 'system';
}

/**
 * A missing or unknown entry counts as "system".
 */
export function readStoredMode(): ThemeMode {
  const stored = safeGetItem(THEME_STORAGE_KEY);
  return isThemeMode(stored) ? stored : 'system';
}

const darkScheme = () => globalThis.matchMedia?.('(prefers-color-scheme: dark)');

/**
 * Without `matchMedia` the answer is dark.
 */
export const prefersDarkScheme = (): boolean => darkScheme()?.matches ?? true;

export function onSchemeChange(listener: () => void): Stop {
  const scheme = darkScheme();
  scheme?.addEventListener('change', listener);
  // Uses the same `scheme` object, since another `matchMedia` call would return one that lacks
  // this listener.
  return () => scheme?.removeEventListener('change', listener);
}

/** A script in `index.html` makes the same decision before the first paint. */
export function resolveTheme(mode: ThemeMode, systemIsDark: boolean): Theme {
  if (mode !== 'system') return mode;
  return systemIsDark ? 'dark' : 'light';
}

export function applyThemeAttribute(theme: Theme): void {
  globalThis.document?.documentElement.setAttribute('data-theme', theme);
}
