/*
 * Draws a card from two queries: the summary gives the numbers of positions, and the status tells
 * whether trading is paused. That one flag goes to both the scanner's line and the administrator's
 * controls, so the two can't disagree. The scanner's heartbeat and today's result are queried by
 * the child components, so neither holds up the rest of the card.
 */
import { useStore } from 'zustand';
import { BotControls } from '#blocks/bot-control/BotControls';
import { botStatusQuery, botSummaryQuery } from '#core/data/botControl';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { authStore } from '#core/session/authStore';
import { isAdministrator } from '#core/session/isAdministrator';
import { useTranslate } from '#i18n/useTranslate';
import { Source } from '#ui/Source';
import { ResultToday } from './ResultToday';
import { ScannerState } from './ScannerState';
import './botStatusCard.css';

/** State of automatic trading, number of open positions, and today's profit or loss. */
export function BotStatusCard() {
  const t = useTranslate();
  const { data: summary } = useServiceQuery(botSummaryQuery());
  const { data: status } = useServiceQuery(botStatusQuery());
  // Either kind of stop is enough. Until the status has loaded both comparisons are false, so the
  // card starts as not paused.
  const isPaused = status?.auto_paused === true || status?.emergency_active === true;
  const isAdmin = useStore(authStore, ({ user }) => isAdministrator(user));
  // A missing count becomes 0, so the card shows 0 positions until the summary arrives. The total
  // is added up here: 3 automatic and 2 manual ones give 5.
  const [auto, manual] = [summary?.auto_count ?? 0, summary?.manual_count ?? 0];
  return (
    <section className="card bot-card" aria-label={t('botStatus.title')}>
      <div className="line">
        <h2>{t('botStatus.title')}</h2>
        <ScannerState isPaused={isPaused} />
      </div>
      <div className="line sm">
        <span className="mu">{t('botStatus.activePositions')}</span>
        <span className="n m">{auto + manual}</span>
        <span className="sources">
          <Source of="auto">
            <span className="vh">🤖 </span>AUTO <span className="n">{auto}</span>
          </Source>
          <Source of="manual">
            <span className="vh">👤 </span>MANUAL <span className="n">{manual}</span>
          </Source>
        </span>
      </div>
      <div className="line sm">
        <span className="mu">{t('botStatus.dailyRealized')}</span>
        <ResultToday />
      </div>
      {isAdmin && <BotControls isPaused={isPaused} />}
    </section>
  );
}
