import { createContext, useContext } from 'react';
import type { Theme, ThemeMode } from './theme';

export interface ThemeContextValue {
  /** The theme that is shown. */
  readonly theme: Theme;
  readonly mode: ThemeMode;
  /** False while it follows a choice that was made in another tab. */
  readonly isChosenHere: boolean;
  readonly setMode: (mode: ThemeMode) => void;
  /** Switches to the opposite of the shown theme. This also ends "system". */
  readonly toggle: () => void;
}

export const ThemeContext = createContext<ThemeContextValue | null>(null);

export function useThemeContext(): ThemeContextValue {
  const context = useContext(ThemeContext);
  if (!context) throw new Error('useThemeContext needs a ThemeProvider around the component');
  return context;
}
