/*
 * Holds the theme mode and shares it through a context. The mode starts from storage and is
 * combined with the system's colour scheme into the theme that is applied and handed out. Choices
 * made through the context are stored and marked as made here, while those from a storage event
 * only change the state.
 */
import { type ReactNode, useEffect, useLayoutEffect, useMemo, useState, useSyncExternalStore } from 'react';
import { safeSetItem } from '#base/safeStorage';
import {
  applyThemeAttribute,
  isThemeMode,
  onSchemeChange,
  prefersDarkScheme,
  readStoredMode,
  resolveTheme,
  THEME_STORAGE_KEY,
  type ThemeMode,
} from './theme';
import { ThemeContext, type ThemeContextValue } from './useThemeContext';

interface ThemeProviderProps {
  readonly children: ReactNode;
}

export function ThemeProvider({ children }: ThemeProviderProps) {
  const [{ mode, isChosenHere }, choose] = useState(() => ({ mode: readStoredMode(), isChosenHere: true }));
  const systemIsDark = useSyncExternalStore(onSchemeChange, prefersDarkScheme);
  const theme = resolveTheme(mode, systemIsDark);

  // A layout effect runs before the browser paints, so a new theme shows no frame in the old
  // colours.
  useLayoutEffect(() => applyThemeAttribute(theme), [theme]);

  useEffect(() => {
    safeSetItem(THEME_STORAGE_KEY, readStoredMode());
    // A choice from another tab is applied but not stored again, because two tabs could answer each other forever.
    const onStorage = ({ key, newValue }: StorageEvent) => {
      if (key === THEME_STORAGE_KEY && isThemeMode(newValue)) choose({ mode: newValue, isChosenHere: false });
    };
    window.addEventListener('storage', onStorage);
    return () => window.removeEventListener('storage', onStorage);
  }, []);

  const context = useMemo((): ThemeContextValue => {
    const setMode = (next: ThemeMode) => {
      safeSetItem(THEME_STORAGE_KEY, next);
      choose({ mode: next, isChosenHere: true });
    };
    // The next mode is explicit: if the mode resolves to dark, it becomes light, even when dark
    // came from the system.
    const toggle = () => setMode(resolveTheme(mode, prefersDarkScheme()) === 'dark' ? 'light' : 'dark');
    return { theme, mode, isChosenHere, setMode, toggle };
  }, [theme, mode, isChosenHere]);

  return <ThemeContext value={context}>{children}</ThemeContext>;
}
