/*
 * Draws the header of a phone's trade screen: an exchange switcher, a two-way switch and a menu
 * button with the unread count. The parent owns the chosen half, so a press on the switch goes out
 * through `setMobileTab` and comes back as `mobileTab`. The header itself keeps which sheet is
 * open, the menu or the inbox. A tab chosen in the menu is passed up through `onTab`, and the
 * sheet closes.
 */
import { Menu as MenuIcon } from 'lucide-react';
import { useState } from 'react';
import { ExchangeSwitcher } from '#blocks/exchange-switcher/ExchangeSwitcher';
import { InboxSheet } from '#blocks/inbox/InboxSheet';
import type { NavigateTab, Tab } from '#blocks/screens/TabScreenProps';
import { unreadCountQuery } from '#core/data/notifications';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { badgeText } from '#ui/badgeText';
import { classes } from '#ui/classes';
import { IconButton } from '#ui/IconButton';
import { Sheet } from '#ui/overlays/Sheet';

import { TradeMenu } from './TradeMenu';
import './mobileTradeBar.css';

type MobileTab = 'trade' | 'chart';

/**
 * The labels are translation keys. `as const` keeps each id a literal, so that `setMobileTab(id)`
 * type-checks.
 */
const TABS = [
  { id: 'trade', label: 'tradeScreen.tabTrade' },
  { id: 'chart', label: 'tradeScreen.tabChart' },
] as const;

interface MobileTradeBarProps {
  readonly mobileTab: MobileTab;
  readonly setMobileTab: (tab: MobileTab) => void;
  readonly onTab: NavigateTab;
}

/** Replaces the top bar on a phone's trade screen, and switches between the two halves of that screen. */
export function MobileTradeBar({ mobileTab, setMobileTab, onTab }: MobileTradeBarProps) {
  const t = useTranslate();
  // One value for both sheets, so they can't be open together: choosing the inbox in the menu
  // replaces 'menu' by 'inbox', which closes the one and opens the other.
  const [open, setOpen] = useState<'menu' | 'inbox' | null>(null);
  const unread = useServiceQuery(unreadCountQuery()).data;
  const close = () => setOpen(null);
  // Only for links inside the menu sheet, which would otherwise stay open over the new tab.
  // `ExchangeSwitcher` sits outside the sheets and gets `onTab` directly.
  const follow = (tab: Tab) => {
    onTab(tab);
    close();
  };
  return (
    <header className="mobile-trade-bar">
      <ExchangeSwitcher className="tmb-exch" onTab={onTab} />
      <div className="seg" role="tablist" aria-label="Trade / Chart">
        {TABS.map(({ id, label }) => (
          <button
            key={id}
            type="button"
            role="tab"
            className={classes(id === mobileTab && 'on')}
            aria-selected={id === mobileTab}
            onClick={() => setMobileTab(id)}
          >
            {t(label)}
          </button>
        ))}
      </div>
      <IconButton
        icon={MenuIcon}
        label={unread ? `${t('tradeScreen.mmMenu')} ${badgeText(unread)}` : t('tradeScreen.mmMenu')}
        aria-haspopup="dialog"
        aria-expanded={open === 'menu'}
        count={unread}
        onClick={() => setOpen('menu')}
      />
      <Sheet open={open === 'menu'} onClose={close} title={t('tradeScreen.mmMenu')}>
        <TradeMenu onTab={follow} onInbox={() => setOpen('inbox')} />
      </Sheet>
      <InboxSheet open={open === 'inbox'} onClose={close} />
    </header>
  );
}
