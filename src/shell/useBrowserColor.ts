import { useEffect } from 'react';
import { useThemeContext } from '#ui/useThemeContext';

/** Gives phone browsers the colour for their own bars. */
export function useBrowserColor(): void {
  const { theme } = useThemeContext();
  // biome-ignore lint/correctness/useExhaustiveDependencies: the page's colour changes with the theme
  useEffect(() => {
    const color = getComputedStyle(document.body).backgroundColor;
    document.querySelector('meta[name="theme-color"]')?.setAttribute('content', color);
  }, [theme]);
}
