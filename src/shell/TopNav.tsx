/*
 * Renders the header with a home link, a navigation panel with a link for each tab, and the tools
 * at the right end. Whether the panel is open follows from one piece of state, the tab on which it
 * was opened, compared with `active`. Tab links go through `follow`, which hands the choice to the
 * parent and then closes the panel. The menu button, the backdrop, Escape and `useCloseOnBack`
 * work on the same state.
 */
import { Menu as MenuIcon, X } from 'lucide-react';
import { useEffect, useRef, useState } from 'react';
import { useStore } from 'zustand';
import { useCloseOnBack } from '#base/useCloseOnBack';
import { authStore } from '#core/session/authStore';
import { signOutAction } from '#core/session/signOutAction';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { classes } from '#ui/classes';
import { IconButton } from '#ui/IconButton';
import { Logo } from '#ui/Logo';
import { ThemeToggle } from '#ui/ThemeToggle';
import { AccountAvatar } from './AccountAvatar';
import { AccountMenu } from './AccountMenu';
import type { NavProps } from './NavProps';
import { TabLink } from './TabLink';
import { TABS } from './tabs';
import './topNav.css';

/**
 * The bar at the top. On a phone its navigation is a panel that opens below it, with the tabs that the bar at the
 * bottom has no room for and the account.
 */
export function TopNav({ active, onTab }: NavProps) {
  const t = useTranslate();
  const email = useStore(authStore, ({ user }) => user?.email);
  /** The tab on which the panel was opened: on any other it is closed. */
  const [openOn, setOpenOn] = useState<string | null>(null);
  // Derived, so a change of tab closes the panel without an effect: opened on "Dashboard", it is
  // closed in the first render in which `active` is "Markets". Null equals no tab, because
  // `active` is a string.
  const open = openOn === active;
  const close = () => setOpenOn(null);
  const toggle = useRef<HTMLButtonElement>(null);
  useCloseOnBack(open, close);

  // Listens to the keyboard only while the panel is open. The cleanup removes the listener on
  // closing and on unmount.
  useEffect(() => {
    if (!open) return;
    const closeOnEscape = ({ key }: KeyboardEvent) => {
      if (key !== 'Escape') return;
      // Uses the state setter, which React keeps the same between renders, so the effect depends
      // on `open` alone.
      setOpenOn(null);
      // Gives the focus back to the button that controls the panel, instead of leaving it on a
      // link inside.
      toggle.current?.focus();
    };
    document.addEventListener('keydown', closeOnEscape);
    return () => document.removeEventListener('keydown', closeOnEscape);
  }, [open]);

  // Closing explicitly matters when the user picks the current tab: `active` then stays the same,
  // and the comparison above would keep the panel open.
  const follow: NavProps['onTab'] = (tab, panel) => {
    onTab(tab, panel);
    close();
  };

  return (
    <header className="topnav">
      <TabLink tab="Dashboard" onTab={follow} className="home" label={t('topNav.logoAria')}>
        <Logo />
      </TabLink>
      <nav className={classes(open && 'is-open')} id="primary-nav" aria-label={t('topNav.primaryNavAria')}>
        {TABS.map(({ id, bottomBar }) => (
          <TabLink
            key={id}
            tab={id}
            current={id === active}
            onTab={follow}
            className={classes(bottomBar ? 'nav-primary' : 'nav-secondary', id === active && 'active')}
          >
            {id}
          </TabLink>
        ))}
        <div className="account">
          <AccountAvatar email={email} size="l" />
          <span className="grow">{email ?? t('topNav.noSession')}</span>
          <ThemeToggle />
          <Button onClick={signOutAction}>{t('topNav.signOut')}</Button>
        </div>
      </nav>
      {open && <button type="button" className="nav-backdrop" tabIndex={-1} aria-hidden="true" onClick={close} />}
      <div className="right">
        <ThemeToggle />
        <AccountMenu email={email} />
        <IconButton
          ref={toggle}
          className={classes('burger', open && 'is-open')}
          icon={open ? X : MenuIcon}
          label={t('topNav.toggleMenuAria')}
          aria-expanded={open}
          aria-controls="primary-nav"
          onClick={() => setOpenOn(open ? null : active)}
        />
      </div>
    </header>
  );
}
