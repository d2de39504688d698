/*
 * Lays out the dashboard as banners on top, a main column with a side column, and the setup
 * checklist and footer below. It loads nothing itself: it passes `onNav` to the parts that can
 * lead to another screen, and wraps parts in boundaries so that a failure stays local. The alerts,
 * the checklist and the footer are put off with `AfterPainting`, which leaves the first paint to
 * the rest.
 */
import type { TabScreenProps } from '#blocks/screens/TabScreenProps';
import { AfterPainting } from '#ui/AfterPainting';
import { PartBoundary } from '#ui/PartBoundary';
import { ActivePositions } from './ActivePositions';
import { AdminBrakes } from './AdminBrakes';
import { EquityPanel } from './account/EquityPanel';
import { Performance } from './account/Performance';
import { AlertsFeed } from './alerts/AlertsFeed';
import { Banners } from './banners/Banners';
import { ActiveBots } from './bots/ActiveBots';
import { Footer } from './Footer';
import { PromoSlider } from './promo/PromoSlider';
import { SetupChecklist } from './SetupChecklist';
import { SystemPanel } from './system/SystemPanel';
import { useKeptHeight } from './useKeptHeight';
import { WatchedPairs } from './WatchedPairs';
import './dashboard.css';

/** Dashboard screen. Every part loads its own data, so that one can fail alone. */
export default function DashboardPage({ onNav }: TabScreenProps) {
  // Spread on the element around the equity and performance panels. These two share one boundary,
  // so if either fails while rendering, both are replaced.
  const standing = useKeptHeight('standing');
  // Goes on a wrapper outside `AfterPainting`, so the element that carries these props is there
  // before the feed is.
  const alerts = useKeptHeight('alerts');
  // A part added here needs its own `PartBoundary`; otherwise its error would reach the boundary
  // above it, or leave the page if there is none.
  return (
    <div className="plate dashboard" data-screen-label="User Dashboard">
      <h1 className="vh">Dashboard</h1>
      <PartBoundary>
        <Banners onNav={onNav} />
      </PartBoundary>
      <div className="plate sides">
        <div className="plate main">
          <PartBoundary>
            <div {...standing} className="plate standing">
              <EquityPanel />
              <Performance />
            </div>
          </PartBoundary>
          <PartBoundary>
            <ActivePositions onNav={onNav} />
          </PartBoundary>
          <PartBoundary>
            <PromoSlider />
          </PartBoundary>
          <PartBoundary>
            <ActiveBots onNav={onNav} />
          </PartBoundary>
          <div {...alerts}>
            <AfterPainting>
              <PartBoundary>
                <AlertsFeed onNav={onNav} />
              </PartBoundary>
            </AfterPainting>
          </div>
        </div>
        <aside className="plate">
          <PartBoundary>
            <SystemPanel onNav={onNav} />
          </PartBoundary>
          <PartBoundary>
            <AdminBrakes />
          </PartBoundary>
          <PartBoundary>
            <WatchedPairs onNav={onNav} />
          </PartBoundary>
        </aside>
      </div>
      <AfterPainting>
        <PartBoundary>
          <SetupChecklist onNav={onNav} />
        </PartBoundary>
        <Footer />
      </AfterPainting>
    </div>
  );
}
