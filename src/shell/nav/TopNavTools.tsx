/*
 * Lays out the controls at the right end of the top bar: theme, connection status, exchange, inbox
 * and account. The status of the private socket is read here and spread into its badge, and the
 * inbox gets the popover's close function as `onNavigate`, so that following a notice can close
 * it.
 */
import { memo } from 'react';
import { WsStatusBadge } from '#blocks/connection/WsStatusBadge';
import { ExchangeSwitcher } from '#blocks/exchange-switcher/ExchangeSwitcher';
import { InboxBell } from '#blocks/inbox/InboxBell';
import { NotificationInbox } from '#blocks/inbox/NotificationInbox';
import { usePrivateSocketStatus } from '#core/realtime/privateSocket';
import { useTranslate } from '#i18n/useTranslate';
import { Popover } from '#ui/overlays/Popover';
import { ThemeToggle } from '#ui/ThemeToggle';
import { AccountMenu } from './AccountMenu';
import type { NavProps } from './NavProps';

/**
 * Both callbacks must keep their identity between renders, since `memo` compares props by
 * reference.
 */
interface TopNavToolsProps extends Pick<NavProps, 'onTab'> {
  readonly onExchanges: () => void;
}

/** Right end of the top bar. It is the same on every tab, so switching tabs doesn't render it again. */
export const TopNavTools = memo(function TopNavTools({ onTab, onExchanges }: TopNavToolsProps) {
  const t = useTranslate();
  return (
    <div className="right">
      <ThemeToggle />
      <WsStatusBadge {...usePrivateSocketStatus()} />
      <ExchangeSwitcher onTab={onTab} onOpen={onExchanges} />
      <Popover trigger={<InboxBell className="inbox-btn" />} title={t('notifInbox.heading')} align="end">
        {(closeInbox) => <NotificationInbox onNavigate={closeInbox} />}
      </Popover>
      <AccountMenu />
    </div>
  );
});
