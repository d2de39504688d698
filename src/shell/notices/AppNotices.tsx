/*
 * Stacks the app-wide banners in one labelled section and puts the two-factor popup next to it,
 * outside that landmark. No props or state are passed down, so the order of the elements here is
 * the order on screen, whichever banners happen to be visible.
 */
import { memo } from 'react';
import { useTranslate } from '#i18n/useTranslate';
import { AppUpdateBanner } from './AppUpdateBanner';
import { BotsPausedBanner } from './BotsPausedBanner';
import { BroadcastBanner } from './BroadcastBanner';
import { RejectedKeyBanner } from './RejectedKeyBanner';
import { TwofaRequiredPopup } from './TwofaRequiredPopup';
import { WatchlistBackupBanner } from './WatchlistBackupBanner';
import './appNotices.css';

/** Notices that matter on every screen. Each one decides itself whether it is shown. */
export const AppNotices = memo(function AppNotices() {
  const t = useTranslate();
  return (
    <>
      <section className="app-banners" aria-label={t('frame.notices')}>
        <AppUpdateBanner />
        <BotsPausedBanner />
        <BroadcastBanner />
        <WatchlistBackupBanner />
        <RejectedKeyBanner />
      </section>
      <TwofaRequiredPopup />
    </>
  );
});
