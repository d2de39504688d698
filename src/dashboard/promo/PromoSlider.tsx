/*
 * Lays the cards from `usePromoCards` in a row and moves it by whole widths, so that one card is
 * in view. `wanted` is the shared position: both swipes and a timer change it, and `index` is the
 * valid position derived from it. The timer rests while the pointer is over the row, after a touch
 * starts, while the share sheet is open, or if the user prefers reduced motion. A press opens the
 * card's target, or the share sheet for the user's own card.
 */
import { useEffect, useState } from 'react';
import { goTo } from '#base/address';
import { safeInternalPath } from '#base/safeInternalPath';
import { trackPromoCard } from '#core/api/promo';
import { authStore } from '#core/session/authStore';
import { notePromoSeen } from '#core/stores/promoMemory';
import { useKeptHeight } from '#dashboard/useKeptHeight';
import { useTranslate } from '#i18n/useTranslate';
import { classes } from '#ui/classes';
import { PromoCard } from './PromoCard';
import { ShareSheet } from './ShareSheet';
import { type ShownCard, usePromoCards } from './usePromoCards';
import { useSwipe } from './useSwipe';
import './promoSlider.css';

const ADVANCE_MS = 9_000;

/**
 * A function, so that the setting is read anew whenever the timer is set up.
 */
const wantsRest = () => window.matchMedia('(prefers-reduced-motion: reduce)').matches;

/** Sends statistics. A failure is ignored, because it changes nothing for the user. */
function report(id: string, action: 'seen' | 'click'): void {
  const { accessToken } = authStore.getState();
  if (accessToken) trackPromoCard(accessToken, id, action).catch(() => {});
}

/**
 * A path opens inside the app, scrolled to the top. A web address opens in a new tab. Other
 * targets do nothing.
 */
function leaveFor(target: string): void {
  if (target.startsWith('/')) {
    goTo(safeInternalPath(target));
    window.scrollTo(0, 0);
  } else if (/^https?:\/\/[^\s/]/i.test(target)) window.open(target, '_blank', 'noopener,noreferrer');
}

/** Shows the user's invitation for friends and the service's promo cards, one at a time. */
export function PromoSlider() {
  const t = useTranslate();
  const { cards, referral, dismiss } = usePromoCards();
  const [wanted, setWanted] = useState(0);
  const [isPaused, setIsPaused] = useState(false);
  const [isSharing, setIsSharing] = useState(false);
  const kept = useKeptHeight('promo');
  const count = cards.length;
  // A dismissal can leave `wanted` past the end: with `wanted` 2 and two cards left, the first
  // card is shown.
  const index = wanted < count ? wanted : 0;
  const shown = cards[index];
  // The user's own card has no target, so it is never reported as seen.
  const seenId = shown?.target ? shown.id : undefined;
  const { offset, handlers } = useSwipe({
    isOn: count > 1,
    isEnd: (step) => cards[index + step] === undefined,
    // Adding `count` keeps the remainder from being negative: from the first of three cards, step
    // -1 gives (0 - 1 + 3) % 3 = 2, the last one.
    onSwipe: (step) => setWanted((index + step + count) % count),
  });

  useEffect(() => {
    if (seenId !== undefined && notePromoSeen(seenId)) report(seenId, 'seen');
  }, [seenId]);
  useEffect(() => {
    if (count < 2 || isPaused || isSharing || wantsRest()) return;
    // If `now` is past the end, card 0 is on screen, so the next is 1. Otherwise 2 of 3 gives 3 %
    // 3 = 0.
    const timer = setInterval(() => setWanted((now) => (now < count ? now + 1 : 1) % count), ADVANCE_MS);
    return () => clearInterval(timer);
  }, [count, isPaused, isSharing]);

  // Holds the kept height while there is no card yet.
  if (!shown) return kept.style ? <section {...kept} /> : null;
  const press = ({ id, target }: ShownCard) => {
    if (target === null) return setIsSharing(true);
    report(id, 'click');
    leaveFor(target);
  };
  return (
    <section
      ref={kept.ref}
      className="promo-slider"
      aria-label={t('referralCard.label')}
      onMouseEnter={() => setIsPaused(true)}
      onMouseLeave={() => setIsPaused(false)}
      onTouchStart={() => setIsPaused(true)}
      {...handlers}
    >
      <div
        className={classes('cards', offset !== 0 && 'held')}
        style={{ transform: `translateX(calc(${-100 * index}% + ${offset}px))` }}
      >
        {cards.map((card) => (
          <PromoCard
            key={card.id}
            card={card}
            isShown={card === shown}
            place={count > 1 ? `${index + 1} / ${count}` : null}
            onPress={press}
            onDismiss={dismiss}
          />
        ))}
      </div>
      {referral && <ShareSheet referral={referral} open={isSharing} onClose={() => setIsSharing(false)} />}
    </section>
  );
}
