/*
 * Lays out the signed-in application: notices, navigation, the current tab's screen and, when due,
 * the first steps on top. The tab from `useTab` drives nearly everything, from the page title and
 * layout classes to the screen and the highlighted navigation entry. Both realtime providers wrap
 * the whole tree, so the bars and notices are inside them just as the screens are.
 */
import { useCallback, useEffect, useState } from 'react';
import { useSearchParam } from '#base/address';
import type { Tab } from '#blocks/screens/TabScreenProps';
import { MarketWSProvider } from '#core/realtime/MarketWSProvider';
import { realtimeInvalidator } from '#core/realtime/realtimeInvalidator';
import { WSProvider } from '#core/realtime/WSProvider';
import { classes } from '#ui/classes';
import { startTooltips } from '#ui/overlays/startTooltips';
import { usePhoneWidth } from '#ui/usePhoneWidth';
import { FirstSteps, useFirstSteps } from './FirstSteps';
import { loadScreensReachedFor } from './loadScreensReachedFor';
import { NotFoundView } from './NotFoundView';
import { BottomNav } from './nav/BottomNav';
import { Shortcuts } from './nav/Shortcuts';
import { TopNav } from './nav/TopNav';
import { TABS } from './nav/tabs';
import { AppNotices } from './notices/AppNotices';
import { SpokenNotices } from './notices/SpokenNotices';
import { prefetchMarkets } from './prefetchMarkets';
import { PullToRefreshIndicator } from './pull-to-refresh/PullToRefreshIndicator';
import { TabScreens } from './TabScreens';
import { useBackToDashboard } from './useBackToDashboard';
import { useLanguagePreference } from './useLanguagePreference';
import { usePageTitle } from './usePageTitle';
import { useReferralCode } from './useReferralCode';
import { useTab } from './useTab';
import { useThemePreference } from './useThemePreference';
import { useTimeZonePreference } from './useTimeZonePreference';
import './appShell.css';

// Runs once when the module is first imported, not on each mount.
startTooltips();

/** The application of a signed-in user: the current tab's screen between the navigation bars. */
export default function AppShell({ initialTab = 'Dashboard' }: { readonly initialTab?: Tab }) {
  const { tab, navigateTab } = useTab(initialTab);
  const botsView = useSearchParam('bview');
  // Undefined when the address names a tab that isn't in TABS. The page then gets no tab title,
  // and NotFoundView stands in for the screen.
  const known = TABS.find(({ id }) => id === tab);
  /** Tab on which the phone's menu was opened. Switching to another tab closes the menu. */
  const [menuTab, setMenuTab] = useState<string | null>(null);
  // Must be made anew for each tab. With an outdated one, the menu would be recorded for the
  // previous tab and not open.
  const openMenu = useCallback(() => setMenuTab(tab), [tab]);
  const closeMenu = useCallback(() => setMenuTab(null), []);
  const isPhone = usePhoneWidth();
  // Derived rather than stored, so no effect has to close the menu. Opened on Markets, `menuTab`
  // is Markets; after a move to Trade the two differ and it counts as closed. Widening the window
  // beyond phone width closes it too.
  const isMenuOpen = isPhone && menuTab === tab;
  const firstSteps = useFirstSteps();
  // Users who need a second factor before they can save a key are sent from the first steps to the settings.
  const isOutOfTheWay = tab === 'Settings';
  usePageTitle(known ? tab : null);
  useThemePreference();
  useLanguagePreference();
  useTimeZonePreference();
  useReferralCode();
  useBackToDashboard(tab);
  // The empty lists make these three run after mounting and not on later renders. React would call
  // a function that one of them returns as its cleanup.
  useEffect(realtimeInvalidator, []);
  useEffect(prefetchMarkets, []);
  useEffect(loadScreensReachedFor, []);

  // While the first steps are due, the application beneath is inert, except on Settings, where
  // they are hidden instead. FirstSteps and SpokenNotices must stay outside that element, or they
  // would be inert as well. The focus class for bots needs a view other than the hub:
  // `bview=earn-grid-new` sets it, `bview=hub` or no `bview` does not.
  return (
    <WSProvider>
      <MarketWSProvider>
        {firstSteps.areDue && <FirstSteps hidden={isOutOfTheWay} onFinish={firstSteps.finish} />}
        <div
          inert={firstSteps.areDue && !isOutOfTheWay}
          className={classes(
            'app',
            tab === 'Bots' && botsView && botsView !== 'hub' && 'app--bots-focus',
            tab === 'Trade' && 'app--trade-mobile',
            tab === 'Markets' && 'app--markets-mobile',
          )}
        >
          {!(isPhone && tab === 'Trade') && <Shortcuts isTrade={tab === 'Trade'} />}
          {/* On a phone, the trade screen has a bar of its own. */}
          {!(isPhone && tab === 'Trade') && (
            <TopNav
              active={tab}
              onTab={navigateTab}
              menuOpen={isMenuOpen}
              onMenuOpen={openMenu}
              onMenuClose={closeMenu}
            />
          )}
          <AppNotices />
          <main id="content" aria-label={tab} inert={isMenuOpen}>
            {!known && <NotFoundView tab={tab} />}
            {known && (isOutOfTheWay || !firstSteps.areLoading) && <TabScreens tab={known} onNav={navigateTab} />}
          </main>
          <BottomNav active={tab} onTab={navigateTab} />
          <PullToRefreshIndicator />
        </div>
        <SpokenNotices />
      </MarketWSProvider>
    </WSProvider>
  );
}
