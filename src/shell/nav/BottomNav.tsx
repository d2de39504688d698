/*
 * Shows a button for each tab that has a `bottomBar` and skips the others, which the top
 * navigation lists. A tap on the current tab scrolls to the top, and a tap on another calls
 * `onTab`. `data-tab` is what `loadScreensReachedFor` looks for to load a screen early. `memo`
 * helps only while the parent passes the same `onTab`.
 */
import { memo } from 'react';
import { classes } from '#ui/classes';
import { Icon } from '#ui/Icon';
import type { NavProps } from './NavProps';
import { TABS } from './tabs';
import './bottomNav.css';

/** Navigation at the bottom of a phone. */
export const BottomNav = memo(function BottomNav({ active, onTab }: NavProps) {
  return (
    <nav className="bottom-nav" aria-label="Primary">
      {TABS.map(
        ({ id, bottomBar }) =>
          bottomBar && (
            <button
              key={id}
              type="button"
              className={classes(id === active && 'active')}
              aria-current={id === active ? 'page' : undefined}
              data-tab={id}
              onClick={() => (id === active ? window.scrollTo(0, 0) : onTab(id))}
            >
              <Icon of={bottomBar.Icon} />
              {bottomBar.label}
            </button>
          ),
      )}
    </nav>
  );
});
