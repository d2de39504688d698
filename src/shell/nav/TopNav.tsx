/*
 * Renders the top bar, the panel with tabs and account, the tools and the inbox sheet. The parent
 * holds whether the menu is open, and the component only asks for changes through its callbacks,
 * while the inbox has its own state here. Tab links go through `follow`, which reports the tab and
 * closes the menu. The menu button ignores the second click of a double click, which would
 * otherwise undo the first.
 */
import { Menu as MenuIcon, X } from 'lucide-react';
import { memo, useCallback, useEffect, useEffectEvent, useRef, useState } from 'react';
import { useCloseOnBack } from '#base/useCloseOnBack';
import { InboxSheet } from '#blocks/inbox/InboxSheet';
import { unreadCountQuery } from '#core/data/notifications';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { badgeText } from '#ui/badgeText';
import { classes } from '#ui/classes';
import { IconButton } from '#ui/IconButton';
import { Logo } from '#ui/Logo';
import { SteadyText } from '#ui/SteadyText';
import type { NavProps } from './NavProps';
import { PhoneAccount } from './PhoneAccount';
import { TabLink } from './TabLink';
import { TopNavTools } from './TopNavTools';
import { TABS } from './tabs';
import { useScrollHide } from './useScrollHide';
import './topNav.css';

interface TopNavProps extends NavProps {
  /**
   * Owned by the parent. The panel, the backdrop, the Escape listener and the look of the button
   * all follow from it.
   */
  readonly menuOpen: boolean;
  readonly onMenuOpen: () => void;
  readonly onMenuClose: () => void;
}

/**
 * Navigation at the top. On a phone it is a panel that opens below the bar, with the account and the tabs that the
 * bottom bar has no room for. The button that opens it comes first in reading order, but is shown at the right end.
 */
export const TopNav = memo(function TopNav(props: TopNavProps) {
  const { active, onTab, menuOpen, onMenuOpen, onMenuClose: close } = props;
  const t = useTranslate();
  const toggle = useRef<HTMLButtonElement>(null);
  // Lives here and not in `PhoneAccount`, which is unmounted when the menu closes and would take
  // the open sheet with it.
  const [isInboxOpen, setIsInboxOpen] = useState(false);
  // Undefined until there is an answer, which counts as 0 below. With 3 unread, the button shows 3
  // while the menu is closed and 0 while it is open.
  const unread = useServiceQuery(unreadCountQuery()).data;
  /** Number on the menu button. While the menu is open, the bell in it shows the number. */
  const waiting = menuOpen ? 0 : (unread ?? 0);
  useCloseOnBack(menuOpen, close);
  // The first argument is false on Markets, on Trade and while the menu is open, so hiding by
  // scroll is asked for only elsewhere. The second tells the hook which tab is shown.
  const isHidden = useScrollHide(active !== 'Markets' && active !== 'Trade' && !menuOpen, active);

  // Sees the latest `close` without making the effect below depend on it, so a new callback from
  // the parent does not attach the listener again.
  const closeByKey = useEffectEvent(({ key }: KeyboardEvent) => {
    if (key !== 'Escape') return;
    close();
    // Returns the focus to the button, since the panel that may have held it is closing.
    toggle.current?.focus();
  });
  useEffect(() => {
    if (!menuOpen) return;
    // Effect events are meant to be called from within effects, not handed on, hence this wrapper.
    // The cleanup needs the same function to remove it.
    const onKey = (event: KeyboardEvent) => closeByKey(event);
    document.addEventListener('keydown', onKey);
    return () => document.removeEventListener('keydown', onKey);
  }, [menuOpen]);

  // Stays the same function while `onTab` and `close` do.
  const follow = useCallback<NavProps['onTab']>(
    (tab, panel) => {
      onTab(tab, panel);
      // Needed for the current tab as well: choosing it changes no tab, but should still close the
      // menu.
      close();
    },
    [onTab, close],
  );

  return (
    <header className={classes('topnav', isHidden && 'is-hidden-scroll')}>
      <TabLink tab="Dashboard" onTab={follow} className="home" label={t('topNav.logoAria')}>
        <Logo />
      </TabLink>
      <IconButton
        ref={toggle}
        className={classes('burger', menuOpen && 'is-open')}
        icon={menuOpen ? X : MenuIcon}
        label={waiting > 0 ? `${t('topNav.toggleMenuAria')} ${badgeText(waiting)}` : t('topNav.toggleMenuAria')}
        count={waiting}
        aria-expanded={menuOpen}
        aria-controls="primary-nav"
        onClick={({ detail }) => detail < 2 && (menuOpen ? close() : onMenuOpen())}
      />
      <nav className={classes(menuOpen && 'is-open')} id="primary-nav" aria-label={t('topNav.primaryNavAria')}>
        {TABS.map(({ id, bottomBar }) => (
          <TabLink
            key={id}
            tab={id}
            current={id === active}
            onTab={follow}
            className={classes(bottomBar ? 'nav-primary' : 'nav-secondary', id === active && 'active')}
          >
            <SteadyText>{id}</SteadyText>
          </TabLink>
        ))}
        {menuOpen && (
          <PhoneAccount
            onClose={close}
            onInbox={() => {
              // Both changes belong to one press: the sheet opens as the menu closes, and it
              // remains because it is rendered outside the panel.
              setIsInboxOpen(true);
              close();
            }}
          />
        )}
      </nav>
      {menuOpen && <button type="button" className="nav-backdrop" tabIndex={-1} aria-hidden="true" onClick={close} />}
      <TopNavTools onTab={follow} onExchanges={close} />
      <InboxSheet open={isInboxOpen} onClose={() => setIsInboxOpen(false)} />
    </header>
  );
});
