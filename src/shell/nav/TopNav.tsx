import { Menu as MenuIcon, X } from 'lucide-react';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useCloseOnBack } from '#base/useCloseOnBack';
import { WsStatusBadge } from '#blocks/connection/WsStatusBadge';
import { ExchangeSwitcher } from '#blocks/exchange-switcher/ExchangeSwitcher';
import { InboxBell } from '#blocks/inbox/InboxBell';
import { InboxSheet } from '#blocks/inbox/InboxSheet';
import { NotificationInbox } from '#blocks/inbox/NotificationInbox';
import { usePrivateSocketStatus } from '#core/realtime/privateSocket';
import { useTranslate } from '#i18n/useTranslate';
import { classes } from '#ui/classes';
import { IconButton } from '#ui/IconButton';
import { Logo } from '#ui/Logo';
import { Popover } from '#ui/overlays/Popover';
import { SteadyText } from '#ui/SteadyText';
import { ThemeToggle } from '#ui/ThemeToggle';
import { AccountMenu } from './AccountMenu';
import type { NavProps } from './NavProps';
import { PhoneAccount } from './PhoneAccount';
import { TabLink } from './TabLink';
import { TABS } from './tabs';
import { useScrollHide } from './useScrollHide';
import './topNav.css';

interface TopNavProps extends NavProps {
  readonly menuOpen: boolean;
  readonly onMenu: (open: boolean) => void;
}

/**
 * The bar at the top. On a phone its navigation is a panel that opens below it, with the tabs that the bar at the
 * bottom has no room for and the account. Its button comes before it, as it is read, and stands at the right end.
 */
export function TopNav({ active, onTab, menuOpen, onMenu }: TopNavProps) {
  const t = useTranslate();
  const toggle = useRef<HTMLButtonElement>(null);
  const [isInboxOpen, setIsInboxOpen] = useState(false);
  const close = () => onMenu(false);
  useCloseOnBack(menuOpen, close);
  const isHidden = useScrollHide(active !== 'Markets' && active !== 'Trade' && !menuOpen, active);

  const closeByKey = useEffectEvent(({ key }: KeyboardEvent) => {
    if (key !== 'Escape') return;
    close();
    toggle.current?.focus();
  });
  useEffect(() => {
    if (!menuOpen) return;
    const onKey = (event: KeyboardEvent) => closeByKey(event);
    document.addEventListener('keydown', onKey);
    return () => document.removeEventListener('keydown', onKey);
  }, [menuOpen]);

  const follow: NavProps['onTab'] = (tab, panel) => {
    onTab(tab, panel);
    close();
  };

  return (
    <header className={classes('topnav', isHidden && 'is-hidden-scroll')}>
      <TabLink tab="Dashboard" onTab={follow} className="home" label={t('topNav.logoAria')}>
        <Logo />
      </TabLink>
      <IconButton
        ref={toggle}
        className={classes('burger', menuOpen && 'is-open')}
        icon={menuOpen ? X : MenuIcon}
        label={t('topNav.toggleMenuAria')}
        aria-expanded={menuOpen}
        aria-controls="primary-nav"
        onClick={({ detail }) => detail < 2 && onMenu(!menuOpen)}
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
              setIsInboxOpen(true);
              close();
            }}
          />
        )}
      </nav>
      {menuOpen && <button type="button" className="nav-backdrop" tabIndex={-1} aria-hidden="true" onClick={close} />}
      <div className="right">
        <ThemeToggle />
        <WsStatusBadge {...usePrivateSocketStatus()} />
        <ExchangeSwitcher onTab={follow} onOpen={close} />
        <Popover trigger={<InboxBell className="inbox-btn" />} title={t('notifInbox.heading')} align="end">
          {(closeInbox) => <NotificationInbox onNavigate={closeInbox} />}
        </Popover>
        <AccountMenu />
      </div>
      <InboxSheet open={isInboxOpen} onClose={() => setIsInboxOpen(false)} />
    </header>
  );
}
