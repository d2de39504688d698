import { createContext, useContext } from 'react';
import type { Theme, ThemeMode } from './theme';

export interface ThemeContextValue {
  /** What is shown. */
  readonly theme: Theme;
  readonly mode: ThemeMode;
  /** False while it follows what was chosen in another tab. */
  readonly isChosenHere: boolean;
  readonly setMode: (mode: ThemeMode) => void;
  readonly setTheme: (mode: ThemeMode) => void;
  /** Changes to the opposite of what is shown, and from "system" to an explicit choice. */
  readonly toggle: () => void;
}

export const ThemeContext = createContext<ThemeContextValue | null>(null);

export function useThemeContext(): ThemeContextValue {
  const context = useContext(ThemeContext);
  if (!context) throw new Error('useThemeContext needs a ThemeProvider around the component');
  return context;
}
