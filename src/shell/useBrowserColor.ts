import { useEffect } from 'react';
import { useThemeContext } from '#ui/useThemeContext';

/** A phone's browser draws its own bars in the colour that the page names. */
export function useBrowserColor(): void {
  const { theme } = useThemeContext();
  // biome-ignore lint/correctness/useExhaustiveDependencies: the page's colour changes with the theme
  useEffect(() => {
    const color = getComputedStyle(document.body).backgroundColor;
    document.querySelector('meta[name="theme-color"]')?.setAttribute('content', color);
  }, [theme]);
}
