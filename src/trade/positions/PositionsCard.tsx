/*
 * Shows one list at a time under a row of tabs, each tab with its own count. The chosen id is the
 * card's own state; it picks the content, marks the tab and gives the section a class for its
 * styles. The counts of all tabs are mounted together, while a list exists only as long as its tab
 * is chosen.
 */
import { useRef, useState } from 'react';
import { useStore } from 'zustand';
import { replayStore } from '#core/stores/replayStore';
import { useTranslate } from '#i18n/useTranslate';
import { Note } from '#ui/Note';
import { PartBoundary } from '#ui/PartBoundary';
import { Tabs } from '#ui/Tabs';
import { usePhoneWidth } from '#ui/usePhoneWidth';
import { POSITIONS_TABS } from './positionsTabs';
import './positionsCard.css';

/** The user's positions, orders, signals, alerts and history, on all pairs. */
export function PositionsCard() {
  const t = useTranslate();
  // A replay changes the chart but not these lists, so a note says that the rows are real.
  const isReplaying = useStore(replayStore, ({ active }) => active);
  const [id, setId] = useState(POSITIONS_TABS[0].id);
  // `find` may return undefined as far as the types know; the first tab stands in.
  const { Content } = POSITIONS_TABS.find((tab) => tab.id === id) ?? POSITIONS_TABS[0];
  const card = useRef<HTMLElement>(null);
  const isPhone = usePhoneWidth();

  function choose(tab: typeof id): void {
    setId(tab);
    // On phones the card may be higher than the window, and its tabs would jump to the top.
    if (!isPhone) card.current?.scrollIntoView({ block: 'nearest' });
  }
  // The key gives each tab a fresh boundary, so an error in one list doesn't remain on screen
  // after changing to another.
  return (
    <section
      ref={card}
      id="positions"
      className={`positions-card positions ${id}-tab`}
      aria-label={t('positionsCard.cardAria')}
    >
      <Tabs
        label={t('positionsCard.cardAria')}
        tabs={POSITIONS_TABS.map((tab) => ({ value: tab.id, label: t(tab.text), count: <tab.Count /> }))}
        value={id}
        onChange={choose}
      >
        {isReplaying && <Note tone="warn">{t('positionsCard.realDuringReplay')}</Note>}
        <PartBoundary key={id}>
          <Content />
        </PartBoundary>
      </Tabs>
    </section>
  );
}
