/*
 * A button that flips the theme from the context. Its icon and tooltip show the theme a press
 * leads to, not the current one.
 */
import { Moon, Sun } from 'lucide-react';
import { IconButton } from './IconButton';
import { useThemeContext } from './useThemeContext';

export function ThemeToggle() {
  const { theme, toggle } = useThemeContext();
  const isDark = theme === 'dark';
  return (
    <IconButton
      className="theme-icon-btn"
      icon={isDark ? Sun : Moon}
      label="Toggle theme"
      tooltip={isDark ? 'Switch to light mode' : 'Switch to dark mode'}
      onClick={toggle}
    />
  );
}
