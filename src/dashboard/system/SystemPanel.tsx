/*
 * Stacks the four parts of the system panel, which load their own data, and gives navigation to
 * the two that lead elsewhere: the status to `Settings`, the zones to `Trade`.
 */
import type { NavigateTab } from '#blocks/screens/TabScreenProps';
import { ActiveCounters } from './ActiveCounters';
import { ExchangeBalances } from './ExchangeBalances';
import { PendingZones } from './PendingZones';
import { SystemStatus } from './SystemStatus';
import './systemPanel.css';

/** Service status, balances, and numbers of positions, bots and zones. */
export function SystemPanel({ onNav }: { readonly onNav: NavigateTab }) {
  return (
    <div className="system-panel">
      <SystemStatus onNav={onNav} />
      <ExchangeBalances />
      <ActiveCounters />
      <PendingZones onOpen={() => onNav('Trade')} />
    </div>
  );
}
