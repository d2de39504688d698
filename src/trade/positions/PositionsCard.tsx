import { useState } from 'react';
import { useTranslate } from '#i18n/useTranslate';
import { PartBoundary } from '#ui/PartBoundary';
import { Tabs } from '#ui/Tabs';
import { POSITIONS_TABS } from './positionsTabs';
import './positionsCard.css';

/** What the user has on the exchange, open and closed, on any pair. */
export function PositionsCard() {
  const t = useTranslate();
  const [id, setId] = useState(POSITIONS_TABS[0].id);
  const { Content } = POSITIONS_TABS.find((tab) => tab.id === id) ?? POSITIONS_TABS[0];
  return (
    <section id="positions" className={`positions-card positions ${id}-tab`} aria-label={t('positionsCard.cardAria')}>
      <Tabs
        label={t('positionsCard.cardAria')}
        tabs={POSITIONS_TABS.map((tab) => ({ value: tab.id, label: t(tab.text), count: <tab.Count /> }))}
        value={id}
        onChange={setId}
      >
        <PartBoundary key={id}>
          <Content />
        </PartBoundary>
      </Tabs>
    </section>
  );
}
