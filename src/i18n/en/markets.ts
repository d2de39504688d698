/**
 * Labels for a news view: filters by time ahead and by impact, and a choice of table or calendar.
 */
export const markets = {
  periodNext24h: 'Next 24h',
  periodNext48h: 'Next 48h',
  periodNext7d: 'Next 7d',
  newsImpactAll: 'All',
  newsImpactHigh: 'High',
  newsImpactMedium: 'Medium',
  newsImpactLow: 'Low',
  newsTabLabel: 'News',
  newsViewTable: 'Table',
  newsViewCalendar: 'Calendar',
};
