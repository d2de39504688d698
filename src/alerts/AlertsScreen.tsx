/*
 * Lays out the alerts screen: the delivery channels on top, then the rules beside the fired
 * alerts, with spans of 5 and 3. Each of these two panels has a `PartBoundary` of its own. `onNav`
 * is handed to all three parts so that they can lead to other tabs.
 */
import type { TabScreenProps } from '#blocks/screens/TabScreenProps';
import { useTranslate } from '#i18n/useTranslate';
import { Columns } from '#ui/Columns';
import { Panel } from '#ui/Panel';
import { PartBoundary } from '#ui/PartBoundary';
import { ScreenHead } from '#ui/ScreenHead';
import { Channels } from './Channels';
import { FiredAlerts } from './history/FiredAlerts';
import { Rules } from './rules/Rules';
import './alertsScreen.css';

/** The user's alerts, where they are delivered, and those that have triggered. */
export default function AlertsScreen({ onNav }: TabScreenProps) {
  const t = useTranslate();
  return (
    <div className="plate alerts-screen">
      <ScreenHead title="Alerts" detail={t('alerts.heroSubtitle')} />
      <Channels onNav={onNav} />
      <Columns>
        <Panel span={5}>
          <PartBoundary>
            <Rules onNav={onNav} />
          </PartBoundary>
        </Panel>
        <Panel span={3}>
          <PartBoundary>
            <FiredAlerts onNav={onNav} />
          </PartBoundary>
        </Panel>
      </Columns>
    </div>
  );
}
