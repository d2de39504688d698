import { AccountName } from '#blocks/account/AccountName';
import { WsStatusBadge } from '#blocks/connection/WsStatusBadge';
import { InboxBell } from '#blocks/inbox/InboxBell';
import type { Tab } from '#blocks/screens/TabScreenProps';
import { usePrivateSocketStatus } from '#core/realtime/privateSocket';
import { signOutAction } from '#core/session/signOutAction';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { ThemeToggle } from '#ui/ThemeToggle';

/** Tabs that the bottom bar has no room for. */
const MOBILE_MENU_TABS = ['News', 'Alerts', 'API Keys', 'Settings'] as const;

interface TradeMenuProps {
  readonly onTab: (tab: Tab) => void;
  readonly onInbox: () => void;
}

/**
 * The button that signs out asks nothing, so it is small and above the lower edge: a press there may be meant for the
 * navigation that this menu has just covered.
 */
export function TradeMenu({ onTab, onInbox }: TradeMenuProps) {
  const t = useTranslate();
  return (
    <div className="trade-menu">
      {MOBILE_MENU_TABS.map((tab) => (
        <button key={tab} type="button" className="entry" onClick={() => onTab(tab)}>
          {tab}
        </button>
      ))}
      <div className="row">
        <InboxBell label={t('tradeScreen.mmNotif')} aria-haspopup="dialog" onClick={onInbox} />
        <WsStatusBadge {...usePrivateSocketStatus()} />
        <Button onClick={signOutAction}>{t('topNav.signOut')}</Button>
      </div>
      <AccountName>
        <ThemeToggle />
      </AccountName>
    </div>
  );
}
