import { useEffect } from 'react';
import { goTo } from '#base/address';
import { setBackButtonOverride } from '#core/phone/backButton';

/**
 * Lets the Back button of a phone leave the application from the Dashboard only. From other tabs it leads there first.
 */
export function useBackToDashboard(tab: string): void {
  useEffect(() => {
    setBackButtonOverride(() => {
      if (tab === 'Dashboard') return false;
      goTo({ query: { tab: 'Dashboard' } }, 'replace');
      return true;
    });
    return () => setBackButtonOverride(null);
  }, [tab]);
}
